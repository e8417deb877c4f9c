namespace Tolvar.Shared;

/// <summary>The server's error codes. Their numeric values are part of the protocol, so they must not change.</summary>
public enum GameError
{
    None = 0,
    TooManyComments = 1,
    CommentTextIsInvalid = 2,
    PlayerIsNotFound = 3,
    DisplayNameIsTaken = 4,
    DisplayNameIsAlreadySet = 5,
    TooManyPublishMapRequests = 6,
    TooManyPublishCommentRequests = 9,
    MapIsNotFound = 10,
    UnknownError = 11,
    FailedToDownloadMap = 12,
    DisplayNameFormatIsInvalid = 13,
    MapPriceOutOfLimits = 14,
    DescriptionInvalidFormat = 15,
    NotEnoughPermissions = 16,
}
