namespace Tolvar.Shared;

public enum ReportReason { Inappropriate, Offensive, Profanity, Scam, Spam, Bugs, Stolen, Misleading, LowQuality, Advertising }
