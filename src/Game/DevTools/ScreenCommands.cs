using System.Reflection;
using Newtonsoft.Json;

namespace Mirevale.DevTools;

/// <summary>Commands for opening screens and changing the language.</summary>
static class ScreenCommands
{
    /// <summary>Opens a screen. `values` has the fields of the screen's data class as JSON. Usage: do screen.open MessageScreenData "{ Title: 'Hello' }".</summary>
    [Command("screen.open")]
    static void Open(string dataClass, string values)
    {
        Type type = Assets.Get<UIContainerInfo>(ScreenManager.InfoFolder + dataClass)!.TemplateRef.Asset!.Sample.Get<UIContainer>()!.DataType!;
        MethodInfo create = typeof(ScreenManager).GetMethods().Single(static method => method.Name == nameof(ScreenManager.Create) && method.GetParameters().Length == 1);
        create.MakeGenericMethod(type).Invoke(ScreenManager.inst, [JsonConvert.DeserializeObject(values, type)]);
    }

    [Command("language")]
    static void SetLanguage(string code) => Game.Localization.SetLanguage(Game.Data.Settings.Language = code);
}
