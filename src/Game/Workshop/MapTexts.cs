using Mirevale.Maps.Storage;

namespace Mirevale.Workshop;

/// <summary>Asks the maker what his map is called, and what it is about.</summary>
static class MapTexts
{
    /// <param name="then">Has to save it. Not called if he gives none.</param>
    public static void AskForName(MapController map, Action then) =>
        Ask("Screen.RenameMap.Title", "MapName", map.HasName ? map.Model.Name : "", GameCommon.MinMapNameLength, GameCommon.MaxMapNameLength, name => map.Model.Meta.Name = name, then);

    public static void AskForDescription(MapController map, Action then) =>
        Ask("MapScreen.Describe", "MapDescription", map.Model.Description, GameCommon.MinDescriptionLength, GameCommon.MaxDescriptionLength, text => map.Model.Meta.Description = text, then);

    static void Ask(string title, string thing, string? now, int least, int most, Action<string> write, Action then) => ScreenManager.inst.Create(new EnterTextScreenData
    {
        TitleText = MFormat.Localize(title),
        DefaultValue = now ?? "",
        Validator = new TextValidator_Relaxed(),
        ValidationArgs = new() { MinLength = least, MaxLength = most, AllowEmptyString = least == 0, NameOfTheThing = MFormat.Localize(thing) },
        ResultCallback = result =>
        {
            if (!result.Success)
                return;
            write(result.Value ?? "");
            then();
        },
    });
}
