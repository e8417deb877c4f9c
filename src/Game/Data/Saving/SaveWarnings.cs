using Mirevale.Gameplay;

namespace Mirevale.Data.Saving;

/// <summary>Warns players if their progress was damaged or can't be saved, but not in the middle of a level.</summary>
sealed class SaveWarnings(DataContainerController progress, string folder)
{
    bool _hasReportedLoad;
    bool _hasReportedFailure;

    static bool IsPlaying => !Game.IsMenu && GameSystem.inst is not { State: GameState.BeforeGameplay };

    public void Tick()
    {
        if (IsPlaying)
            return;
        if (!_hasReportedLoad)
            ReportLoad();
        _hasReportedLoad = true;

        if (progress.SaveError is { } reason && !_hasReportedFailure)
            ShowWarning("Save.Failing", reason);
        _hasReportedFailure = progress.SaveError != null;
    }

    /// <summary>Reports any problems that occurred while loading the save.</summary>
    void ReportLoad()
    {
        if (progress.WasLost)
            ShowWarning("Save.Lost", folder);
        if (progress.WasRestored)
            ShowWarning("Save.Restored", folder);
        if (progress.IsNewer)
            ShowWarning("Save.Newer", folder);
    }

    static void ShowWarning(string key, string details) => MessageScreen.OK(MFormat.Localize("Save.Title"), MFormat.Localize(key, RichText.Escape(details)));
}
