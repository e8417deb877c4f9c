using Mirevale.Online.Profiles;

namespace Mirevale.Menus.Leaderboard;

/// <summary>The best three of a board. They rise when it arrives, the best one last.</summary>
public class Podium : Component
{
    const float StepWidth = 128, Gap = 14, GroundHeight = 72, Rim = 4;

    /// <summary>What stands on a step, with the crown.</summary>
    const float WinnerHeight = 150;

    /// <summary>In real seconds.</summary>
    const float RiseTime = 0.4f, RiseDelay = 0.15f;

    static readonly (string Metal, float Height, int Place, float FaceSize)[] Steps = [("crown", 226, 0, 108), ("steel", 162, -1, 88), ("bronze", 148, 1, 88)];

    /// <summary>In the order of their ranks.</summary>
    public List<LeaderboardItemDrawer> Winners = [];

    public void Draw(IReadOnlyList<LeaderboardPlayerModel> best, LeaderboardType board)
    {
        foreach ((int rank, LeaderboardItemDrawer winner) in Winners.Index())
        {
            winner.Object.Active = rank < best.Count;
            if (rank >= best.Count)
                continue;
            winner.Draw(best[rank], board);
            UiRect rect = winner.Get<UiRect>()!;
            Tween.Stop(rect);
            rect.Shift = rect.Shift with { Y = -rect.Extra.Y - WinnerHeight };
            rect.TweenShift(rect.Shift with { Y = 0 }, RiseTime).With(Ease.OutBack).Delay((Math.Min(best.Count, Steps.Length) - 1 - rank) * RiseDelay);
        }
    }

    internal static Podium Build()
    {
        var podium = new Podium();
        Image valley = UiKit.CoverImage();
        valley.Sprite = Assets.Get<Sprite>("Menus/podium-valley");
        valley.Object.Add(UiRect.Fill(Rim));
        var steps = new SceneObject("steps") { UiRect.Fill(new Insets(0, GroundHeight / 2, 0, 0)), new ClipRect() };
        for (int rank = 0; rank < Steps.Length; rank++)
            podium.Winners.Add(steps.Add(Step(rank)).Get<LeaderboardItemDrawer>()!);
        _ = new SceneObject("podium")
        {
            podium, valley.Object,
            new SceneObject("ground") { Ground(), Picture("ground") },
            steps,
            new SceneObject("frame") { UiRect.Fill(), new Image { Sprite = Assets.Get<Sprite>("UI/panel#frame"), Mode = ImageMode.Sliced, Color = Palette.Ink, CatchesPointer = false } },
        };
        return podium;
    }

    static UiRect Ground()
    {
        UiRect rect = UiRect.Along(Anchor.Bottom, GroundHeight, fromEnds: Rim);
        rect.Shift = new(0, Rim);
        return rect;
    }

    static SceneObject Step(int rank)
    {
        (string metal, float height, int rect, float faceSize) = Steps[rank];
        ProfileIconController face = ProfileIconController.Build(faceSize);
        face.FrameOverride = metal;
        Image block = Picture(metal);
        block.CatchesPointer = face.Container.BackgroundIcon.CatchesPointer = true;
        ProfileNameController name = ProfileNameController.Build(17, withId: false);
        var winner = new LeaderboardItemDrawer { ValueText = UiKit.Number() };
        Label number = UiKit.Title();
        (number.Text, number.FontSize, winner.ValueText.FontSize) = ($"{rank + 1}", 42, 17);
        foreach (Label text in (ReadOnlySpan<Label>)[number, name.Container.NameText, winner.ValueText])
            (text.Color, text.Align) = (metal == "steel" ? Palette.Cream : Palette.Ink, TextAlign.Center);
        MButton button = UiKit.Button(winner, new("step")
        {
            block, new Column { Padding = new(6, 0, 20, 10) }, number.Object, name.Object, winner.ValueText.Object,
            new SceneObject("face") { UiRect.At(Anchor.Top, new(faceSize), new(0, faceSize - 2)).Floating(), face.Object },
        });
        winner.PlayerDrawer = AccountPanelController.Build(button, face, name);
        winner.Object.Add(UiRect.At(Anchor.Bottom, new(StepWidth, height), new(rect * (StepWidth + Gap), 0)));
        return winner.Object;
    }

    static Image Picture(string name) => new() { Sprite = Assets.Get<Sprite>("Menus/podium#" + name), Mode = ImageMode.Sliced, CatchesPointer = false };
}
