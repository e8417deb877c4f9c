namespace Mirevale.Ui.Screens.Selection;

public static class ScreenUtils
{
    /// <summary>Whoever needs none can choose all of them, too, which gives null.</summary>
    public static void ChooseLanguageScreen(List<ISelectableOption>? defaultOptions, int minOptions, Action<LanguageInfo?> onConfirm)
    {
        var all = new LanguageInfo { LanguageCode = "all", Icon = Assets.Get<Sprite>("UI/icons#world")! };
        IEnumerable<LanguageInfo> languages = Game.contentManager.LanguageInfos.OrderBy(static language => language.Order);
        ScreenManager.inst.Create(new SelectionScreenData
        {
            Title = MFormat.Localize("Title.ChooseLanguage"),
            Options = [.. minOptions == 0 ? languages.Prepend(all) : languages],
            DefaultOptions = defaultOptions ?? [all],
            OnConfirmEvent = chosen => onConfirm(chosen[0] == all ? null : (LanguageInfo)chosen[0]),
        });
    }

    /// <summary>Null if he has none, or nothing here can ask him for one: then he reads what is missing.</summary>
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
