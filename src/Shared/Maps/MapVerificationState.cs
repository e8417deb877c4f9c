namespace Tolvar.Shared;

public enum MapVerificationState { None, Verified }
