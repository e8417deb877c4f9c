using Mirevale.Gameplay;

namespace Mirevale.Data.Saving;

/// <summary>Tells the player, who reads no log, that his progress is in danger. It waits until he isn't playing, so as not to cost him a jump.</summary>
sealed class SaveWarnings(DataContainerController progress, string folder)
{
    bool _toldOfStart;
    bool _toldOfFailures;

    static bool IsPlaying => !Game.IsMenu && GameSystem.inst is not { State: GameState.BeforeGameplay };

    public void Tick()
    {
        if (IsPlaying)
            return;
        if (!_toldOfStart)
            TellOfStart();
        _toldOfStart = true;

        if (progress.WhyNotSaved is { } reason && !_toldOfFailures)
            Tell("Save.Failing", reason);
        _toldOfFailures = progress.WhyNotSaved != null;
    }

    /// <summary>How the game has found his progress.</summary>
    void TellOfStart()
    {
        if (progress.WasLost)
            Tell("Save.Lost", folder);
        if (progress.WasRestored)
            Tell("Save.Restored", folder);
        if (progress.IsNewer)
            Tell("Save.Newer", folder);
    }

    static void Tell(string key, string details) => MessageScreen.OK(MFormat.Localize("Save.Title"), MFormat.Localize(key, RichText.Escape(details)));
}
