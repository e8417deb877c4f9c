using Mirevale.Online.Profiles;

namespace Mirevale.Menus.Leaderboard;

/// <summary>The podium with the top three players. They rise once the leaderboard has loaded, the winner last.</summary>
public class Podium : Component
{
    const float StepWidth = 128, Gap = 14, GroundHeight = 72, BorderWidth = 4;
    const float WinnerHeight = 150;   // the height of a player on a step, including the crown
    const float RiseTime = 0.4f, RiseDelay = 0.15f;   // seconds, real time

    static readonly (string Metal, float Height, int Column, float FaceSize)[] Steps = [("crown", 226, 0, 108), ("steel", 162, -1, 88), ("bronze", 148, 1, 88)];

    public List<LeaderboardItemDrawer> Winners = [];   // in order of rank

    public void Draw(IReadOnlyList<LeaderboardPlayerModel> players, LeaderboardType type)
    {
        foreach ((int rank, LeaderboardItemDrawer winner) in Winners.Index())
        {
            winner.Object.Active = rank < players.Count;
            if (rank >= players.Count)
                continue;
            winner.Draw(players[rank], type);
            UiRect rect = winner.Get<UiRect>()!;
            Tween.Stop(rect);
            rect.Shift = rect.Shift with { Y = -rect.ExtraSize.Y - WinnerHeight };
            rect.TweenShift(rect.Shift with { Y = 0 }, RiseTime).With(Ease.OutBack).Delay((Math.Min(players.Count, Steps.Length) - 1 - rank) * RiseDelay);
        }
    }

    internal static Podium Build()
    {
        var podium = new Podium();
        Image background = UiKit.CoverImage();
        background.Sprite = Assets.Get<Sprite>("Menus/podium-valley");
        background.Object.Add(UiRect.Fill(BorderWidth));
        var steps = new SceneObject("steps") { UiRect.Fill(new Insets(0, GroundHeight / 2, 0, 0)), new ClipRect() };
        for (int rank = 0; rank < Steps.Length; rank++)
            podium.Winners.Add(steps.Add(CreateStep(rank)).Get<LeaderboardItemDrawer>()!);
        _ = new SceneObject("podium")
        {
            podium, background.Object,
            new SceneObject("ground") { CreateGroundRect(), CreateImage("ground") },
            steps,
            new SceneObject("frame") { UiRect.Fill(), new Image { Sprite = Assets.Get<Sprite>("UI/panel#frame"), Mode = ImageMode.Sliced, Color = Palette.Ink, CatchesPointer = false } },
        };
        return podium;
    }

    static UiRect CreateGroundRect()
    {
        UiRect rect = UiRect.Along(Anchor.Bottom, GroundHeight, inset: BorderWidth);
        rect.Shift = new(0, BorderWidth);
        return rect;
    }

    static SceneObject CreateStep(int rank)
    {
        (string metal, float height, int column, float iconSize) = Steps[rank];
        ProfileIconController icon = ProfileIconController.Build(iconSize);
        icon.FrameOverride = metal;
        Image block = CreateImage(metal);
        block.CatchesPointer = icon.Container.BackgroundIcon.CatchesPointer = true;
        ProfileNameController name = ProfileNameController.Build(17, withId: false);
        var winner = new LeaderboardItemDrawer { ValueText = UiKit.Number() };
        Label rankLabel = UiKit.Title();
        (rankLabel.Text, rankLabel.FontSize, winner.ValueText.FontSize) = ($"{rank + 1}", 42, 17);
        foreach (Label text in (ReadOnlySpan<Label>)[rankLabel, name.Container.NameText, winner.ValueText])
            (text.Color, text.Align) = (metal == "steel" ? Palette.Cream : Palette.Ink, TextAlign.Center);
        MButton button = UiKit.Button(winner, new("step")
        {
            block, new Column { Padding = new(6, 0, 20, 10) }, rankLabel.Object, name.Object, winner.ValueText.Object,
            new SceneObject("face") { UiRect.At(Anchor.Top, new(iconSize), new(0, iconSize - 2)).Floating(), icon.Object },
        });
        winner.PlayerDrawer = AccountPanelController.Build(button, icon, name);
        winner.Object.Add(UiRect.At(Anchor.Bottom, new(StepWidth, height), new(column * (StepWidth + Gap), 0)));
        return winner.Object;
    }

    static Image CreateImage(string name) => new() { Sprite = Assets.Get<Sprite>("Menus/podium#" + name), Mode = ImageMode.Sliced, CatchesPointer = false };
}
