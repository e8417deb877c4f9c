namespace Mirevale.Services.Replays;

public enum VideoReplayState
{
    None = 0,
    Ready = 1,
    Recording = 2,
    Finalizing = 3,
    ReadyForConcatenation = 4,
    Concatenating = 5,
    ReadyForSave = 6,
    Saving = 7,
    Error = 8,
}
