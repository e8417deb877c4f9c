using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Workshop;

/// <summary>Lets the player choose tags for a map.</summary>
static class MapTagDialog
{
    /// <param name="tags">The map's tags, which are changed in place.</param>
    public static void Open(List<string> tags, Action onChosen)
    {
        List<ISelectableOption> options = [.. Game.References!.MapTags.Select(static tag => new BasicOption { Id = tag.Id, LocalizedName = MFormat.MapTagName(tag.Id), TemplateId = "TextOnly" })];
        ScreenManager.inst.Create(new SelectionScreenData
        {
            Title = MFormat.Localize("MapTags.Title"),
            Options = options,
            DefaultOptions = [.. tags.Select(id => options.Find(option => ((BasicOption)option).Id == id)).OfType<ISelectableOption>()],
            MinSelected = 0,
            MaxSelected = GameCommon.MaxTagsPerMap,
            OnConfirmEvent = chosen =>
            {
                tags.Clear();
                tags.AddRange(chosen.Select(static option => ((BasicOption)option).Id));
                onChosen();
            },
        });
    }
}
