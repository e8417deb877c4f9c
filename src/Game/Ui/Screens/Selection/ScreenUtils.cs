namespace Mirevale.Ui.Screens.Selection;

public static class ScreenUtils
{
    /// <summary>Gives null to who has chosen none.</summary>
    public static void ChooseLanguageScreen(List<ISelectableOption>? defaultOptions, int minOptions, Action<LanguageInfo?> onConfirm) => ScreenManager.inst.Create(new SelectionScreenData
    {
        Title = MFormat.Localize("Title.ChooseLanguage"),
        Options = [.. Game.contentManager.LanguageInfos.OrderBy(static language => language.Order)],
        DefaultOptions = defaultOptions,
        MinSelected = minOptions,
        OnConfirmEvent = chosen => onConfirm(chosen.FirstOrDefault() as LanguageInfo),
    });

    /// <summary>Null if he has none, or nothing here can ask him for one: then he reads what is missing.</summary>
    public static async Task<string?> ChooseFile(params string[] endings)
    {
        try
        {
            return await App.PickFile(endings);
        }
        catch (NotSupportedException e)
        {
            EngineLog.Info(e.Message);
            MessageScreen.Error(MFormat.Localize("ChooseFile.Missing"));
            return null;
        }
    }
}
