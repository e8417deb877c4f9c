using Mirevale.DevTools;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.DevTools;

public class KitSheetTests
{
    /// <summary>A missing text logs an error, which also fails the test.</summary>
    [Theory]
    [InlineData(1024, 768, "de")]
    [InlineData(1920, 1080, "de")]
    [InlineData(2560, 1080, "en")]
    public void Texts_fit_the_window_and_Escape_closes_every_dialog(int width, int height, string language)
    {
        using Play play = Play.Start(new StartOptions { DeveloperMode = true, Size = new(width, height) });
        play.Until(() => Game.gameMode is { IsRunning: true });
        UIContainer sheet = ScreenManager.inst.Create(new KitSheetData())!;
        Game.Localization.SetLanguage(language);
        play.Wait(0.5);

        foreach (string chapter in (string[])["Buttons", "Values", "Texts", "Lists", "Effects", "Dialogs"])
            OpenAndCheck(chapter);
        foreach (string dialog in (string[])["Question", "Pictures", "LongMessage", "TextEntry", "Choice", "EmptyWindow", "Options"])
        {
            OpenAndCheck(dialog);
            play.Hold(Key.Escape, 0.3);
        }
        OpenAndCheck("Notices");
        OpenAndCheck("Wait");
        Assert.True(sheet.IsShown);

        void OpenAndCheck(string name)
        {
            play.Tap(MFormat.Localize("KitSheet." + name));
            play.Wait(0.5);
            List<Label> labels = [];
            Game.Inst.GetAllInChildren(labels);
            Assert.Empty(labels.Where(label => IsTruncated(label) || IsOffScreen(label)).Select(label => $"{name}: {label.Text}"));
        }
    }

    static bool IsTruncated(Label label) =>
        label.Get<LocalizedText>()?.Key != "KitSheet.CutLine" && !label.Wraps && label.Width > label.Get<UiRect>()!.Size.X + 0.1f;

    /// <summary>For scrolling texts, this checks the visible area instead.</summary>
    static bool IsOffScreen(Label label)
    {
        Vector2[] corners = new Vector2[4];
        (label.GetInParents<ScrollView>() ?? (Component)label).Get<UiRect>()!.GetCorners(corners);
        return !Array.TrueForAll(corners, new Box(default, App.Size).Contains);
    }
}
