namespace VovUzorudid.Social;

public enum FB_ERROR_TYPE { NONE, NOT_REACHABLE, NOT_LOGINED, UNKNOWN }
