using Mirevale.Maps.Storage;

namespace Mirevale.Workshop;

/// <summary>Asks the player for the name or description of their map.</summary>
static class MapTextDialogs
{
    /// <param name="onEntered">Called once the text has been changed. Has to save the map.</param>
    public static void AskForName(MapController map, Action onEntered) =>
        AskForText("Screen.RenameMap.Title", "MapName", map.HasCustomName ? map.Model.Name : "", GameCommon.MinMapNameLength, GameCommon.MaxMapNameLength, name => map.Model.Meta.Name = name, onEntered);

    public static void AskForDescription(MapController map, Action onEntered) =>
        AskForText("MapScreen.Describe", "MapDescription", map.Model.Description, GameCommon.MinDescriptionLength, GameCommon.MaxDescriptionLength, text => map.Model.Meta.Description = text, onEntered);

    static void AskForText(string title, string nameKey, string? currentValue, int minLength, int maxLength, Action<string> setValue, Action onEntered) => ScreenManager.inst.Create(new EnterTextScreenData
    {
        TitleText = MFormat.Localize(title),
        DefaultValue = currentValue ?? "",
        Validator = new TextValidator_Relaxed(),
        ValidationArgs = new() { MinLength = minLength, MaxLength = maxLength, AllowEmptyString = minLength == 0, NameOfTheThing = MFormat.Localize(nameKey) },
        ResultCallback = result =>
        {
            if (!result.Success)
                return;
            setValue(result.Value ?? "");
            onEntered();
        },
    });
}
