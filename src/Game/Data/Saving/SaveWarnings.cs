namespace Mirevale.Data.Saving;

/// <summary>Tells the player, who reads no log, that his progress is in danger. It waits for the menu, so as not to cost him a jump.</summary>
sealed class SaveWarnings(DataContainerController progress, string folder)
{
    /// <summary>A single save may fail because another program is just looking at the file.</summary>
    const int FailuresWorthTelling = 2;

    bool _toldOfLoss;
    bool _toldOfFailures;

    public void Tick()
    {
        if (!Game.IsMenu)
            return;
        if (progress.WasLost && !_toldOfLoss)
            Tell(MFormat.Localize("Save.Lost", RichText.Escape(folder)));
        _toldOfLoss = true;

        bool isFailing = progress.FailedSaves >= FailuresWorthTelling;
        if (isFailing && !_toldOfFailures)
            Tell(MFormat.Localize("Save.Failing", RichText.Escape(folder)));
        _toldOfFailures = isFailing;
    }

    static void Tell(string message) => MessageScreen.OK(MFormat.Localize("Save.Title"), message);
}
