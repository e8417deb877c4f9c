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
}
