// The two halves of the package in one file, which is loaded with the first document.
export { getApps, initializeApp } from 'firebase/app';
export { addDoc, collection, getFirestore } from 'firebase/firestore/lite';
