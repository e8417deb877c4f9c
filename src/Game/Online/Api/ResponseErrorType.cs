namespace Mirevale.Online.Api;

public enum ResponseErrorType { Unknown = 0, Timeout = 1 }
