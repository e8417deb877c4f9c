using System.Reflection;
using Mirevale.Data.Look;
using Mirevale.Ui.Screens.Selection;
using Newtonsoft.Json;

namespace Mirevale.DevTools;

/// <summary>Lets scripts open any screen.</summary>
static class ScreenCommands
{
    /// <summary>By the class of its data, whose fields are given as JSON: do screen.open MessageScreenData "{ Title: 'Hello' }".</summary>
    [Command("screen.open")]
    static void Open(string dataClass, string values)
    {
        Type type = Assets.Get<UIContainerInfo>(ScreenManager.InfoFolder + dataClass)!.TemplateRef.Asset!.Sample.Get<UIContainer>()!.DataType!;
        MethodInfo create = typeof(ScreenManager).GetMethods().Single(static method => method.Name == nameof(ScreenManager.Create) && method.GetParameters().Length == 1);
        create.MakeGenericMethod(type).Invoke(ScreenManager.inst, [JsonConvert.DeserializeObject(values, type)]);
    }

    [Command("notice")]
    static void Notify(string template, string text) => UINotificationManager.inst.Create(text, MAssets.Colors.TextNotificationRed, template);

    [Command("busy")]
    static void ShowBusy(string text) => OverlayUI.inst.EnableOverlayTextScreen(text != "", text);

    /// <summary>A text entry that takes 4 to 12 letters.</summary>
    [Command("screen.text")]
    static void AskText() => ScreenManager.inst.Create(new EnterTextScreenData
    {
        TitleText = "Name your map", PlaceholderText = "Name", Validator = new TextValidator_Strict(), ValidationArgs = new() { MaxLength = 12, NameOfTheThing = "The name" },
    });

    [Command("screen.options")]
    static void AskOptions(string count) => ScreenManager.inst.Create(new SelectionScreenData
    {
        Title = "Choose a world",
        Options = [.. Enumerable.Range(1, int.Parse(count)).Select(static i => new BasicOption { LocalizedName = $"World {i}", Icon = Assets.Get<Sprite>("UI/icons#world") })],
        MaxSelected = 2,
    });

    [Command("screen.popup")]
    static void OpenPopup(string x, string y) => OptionsPopupManager.inst.Draw(new(int.Parse(x), int.Parse(y)),
    [
        new() { Text = "Copy", ButtonColor = MAssets.GetColor("PopupOptionButton.Default") },
        new() { Text = "Report", ButtonColor = MAssets.GetColor("PopupOptionButton.Default"), IsInteractable = false },
        new() { Text = "Delete", ButtonColor = MAssets.GetColor("PopupOptionButton.Red"), Icon = Assets.Get<Sprite>("UI/icons#close") },
    ]);
}
