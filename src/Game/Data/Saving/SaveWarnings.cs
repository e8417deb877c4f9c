using Mirevale.Gameplay;

namespace Mirevale.Data.Saving;

/// <summary>Warns players if their progress was damaged or can't be saved, but not in the middle of a level.</summary>
sealed class SaveWarnings(DataContainerController progress, string folder)
{
    bool _hasReportedLoadProblems;
    bool _hasReportedSaveError;

    static bool IsPlaying => !Game.IsMenu && GameSystem.inst is not { State: GameState.BeforeGameplay };

    public void Tick()
    {
        if (IsPlaying)
            return;
        if (!_hasReportedLoadProblems)
            ReportLoadProblems();
        _hasReportedLoadProblems = true;

        if (progress.SaveError is { } reason && !_hasReportedSaveError)
            ShowWarning("Save.Failing", reason);
        _hasReportedSaveError = progress.SaveError != null;
    }

    /// <summary>Reports any problems that occurred while loading the save.</summary>
    void ReportLoadProblems()
    {
        if (progress.WasLost)
            ShowWarning("Save.Lost", folder);
        if (progress.WasRestored)
            ShowWarning("Save.Restored", folder);
        if (progress.IsFromNewerVersion)
            ShowWarning("Save.Newer", folder);
    }

    static void ShowWarning(string key, string details) => MessageScreen.OK(MFormat.Localize("Save.Title"), MFormat.Localize(key, RichText.Escape(details)));
}
