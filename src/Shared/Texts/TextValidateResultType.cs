namespace Tolvar.Shared;

public enum TextValidateResultType { None, Success, Error }
