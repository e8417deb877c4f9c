namespace Tolvar.Shared;

public enum TextValidationConstraint { None, TooShort, TooLong, InvalidCharacters, OnlyAllowedCharacters }
