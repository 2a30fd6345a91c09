module.exports = async () => {
  global.standInProcess?.removeAllListeners('exit');
  global.standInProcess?.kill();
};
