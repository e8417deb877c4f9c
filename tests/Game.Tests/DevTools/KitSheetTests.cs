using Mirevale.DevTools;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.DevTools;

public class KitSheetTests
{
    /// <summary>A key without a text is an error line, which fails the play.</summary>
    [Theory]
    [InlineData(1024, 768, "de")]
    [InlineData(1920, 1080, "de")]
    [InlineData(2560, 1080, "en")]
    public void No_text_is_cut_or_outside_the_window_and_Escape_closes_every_dialog(int width, int height, string language)
    {
        using Play play = Play.Start(new StartOptions { DeveloperMode = true, Size = new(width, height) });
        play.Until(() => Game.gameMode is { IsRunning: true });
        UIContainer sheet = ScreenManager.inst.Create(new KitSheetData())!;
        Game.Localization.SetLanguage(language);
        play.Wait(0.5);

        foreach (string chapter in (string[])["Buttons", "Values", "Texts", "Lists", "Effects", "Dialogs"])
            Look(chapter);
        foreach (string dialog in (string[])["Question", "Pictures", "LongMessage", "TextEntry", "Choice", "EmptyWindow", "Options"])
        {
            Look(dialog);
            play.Hold(Key.Escape, 0.3);
        }
        Look("Notices");
        Look("Wait");
        Assert.True(sheet.IsShown);

        void Look(string name)
        {
            play.Tap(MFormat.Localize("KitSheet." + name));
            play.Wait(0.5);
            List<Label> labels = [];
            Game.Inst.GetAllInChildren(labels);
            Assert.Empty(labels.Where(label => IsCut(label) || IsOutside(label)).Select(label => $"{name}: {label.Text}"));
        }
    }

    static bool IsCut(Label label) =>
        label.Get<LocalizedText>()?.Key != "KitSheet.CutLine" && !label.Wraps && label.Width > label.Get<UiRect>()!.Size.X + 0.1f;

    /// <summary>Of a text that scrolls, the view counts.</summary>
    static bool IsOutside(Label label)
    {
        Vector2[] corners = new Vector2[4];
        (label.GetInParents<ScrollView>() ?? (Component)label).Get<UiRect>()!.Corners(corners);
        return !Array.TrueForAll(corners, new Box(default, App.Size).Contains);
    }
}
