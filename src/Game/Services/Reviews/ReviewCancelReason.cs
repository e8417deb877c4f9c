namespace Mirevale.Services.Reviews;

public enum ReviewCancelReason
{
    None = 0,
    AlreadyAskedForReview = 1,
    NotEnoughCompletedLevels = 2,
    TriggerIsNotActive = 3,
    NotEnoughPlaytime = 4,
}
