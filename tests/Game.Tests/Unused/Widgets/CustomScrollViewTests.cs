using Mirevale.Unused.Widgets;

namespace Mirevale.Tests.Unused.Widgets;

public class CustomScrollViewTests
{
    [Fact]
    public void Content_resists_dragging_beyond_its_end_and_springs_back()
    {
        Loop.Begin();
        UiRect viewport = UiRect.At(Anchor.Center, new(400, 500)), content = UiRect.At(Anchor.TopLeft, new(400, 2000)), handle = UiRect.Fill();
        var view = new CustomScrollView { viewport = viewport, content = content, verticalScrollbar = handle };
        Scenes.Active.Add(new("canvas")
        {
            new Canvas(),
            new SceneObject("view") { viewport, view, new Image(), new SceneObject("content") { content }, new SceneObject("track") { UiRect.Along(Anchor.Right, 10), new SceneObject("handle") { handle } } },
        });
        Loop.Frame(1);
        Assert.Equal((125, 1), (handle.Size.Y, handle.AnchorHigh.Y));

        Vector2 middle = App.Size / 2;
        Input.Queue.Finger(0, TouchPhase.Began, middle);
        Input.Queue.Finger(0, TouchPhase.Moved, middle - new Vector2(50, 100));
        Loop.Frame(1);
        Assert.Equal(-100 / (100 * 0.55f / 500 + 1), content.Shift.Y, 0.01f);
        Input.Queue.Finger(0, TouchPhase.Moved, middle + new Vector2(0, 600));
        Loop.Frame(1);
        Input.Queue.Finger(0, TouchPhase.Ended, middle + new Vector2(0, 600));
        Loop.Frame(400);
        Assert.Equal(0, content.Shift.X, 0.1f);
        Assert.InRange(content.Shift.Y, 700, 1500.1f);
    }
}
