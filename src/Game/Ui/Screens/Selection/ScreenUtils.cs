namespace Mirevale.Ui.Screens.Selection;

public static class ScreenUtils
{
    /// <summary>Lets the player choose a language. If <paramref name="minOptions"/> is 0, they can also choose "all", which is reported as null.</summary>
    public static void ChooseLanguageScreen(List<ISelectableOption>? defaultOptions, int minOptions, Action<LanguageInfo?> onConfirm)
    {
        var anyLanguage = new LanguageInfo { LanguageCode = "all", Icon = Assets.Get<Sprite>("UI/icons#world")! };
        IEnumerable<LanguageInfo> languages = Game.contentManager.LanguageInfos.OrderBy(static language => language.Order);
        ScreenManager.inst.Create(new SelectionScreenData
        {
            Title = MFormat.Localize("Title.ChooseLanguage"),
            Options = [.. minOptions == 0 ? languages.Prepend(anyLanguage) : languages],
            DefaultOptions = defaultOptions ?? [anyLanguage],
            OnConfirmEvent = chosen => onConfirm(chosen[0] == anyLanguage ? null : (LanguageInfo)chosen[0]),
        });
    }

    /// <summary>Lets the player pick a file. Returns null if they cancel or if the system can't show a file dialog.</summary>
    public static async Task<string?> ChooseFile(params string[] extensions)
    {
        try
        {
            return await App.PickFile(extensions);
        }
        catch (NotSupportedException e)
        {
            EngineLog.Info(e.Message);
            MessageScreen.Error(MFormat.Localize("ChooseFile.Missing"));
            return null;
        }
    }
}
