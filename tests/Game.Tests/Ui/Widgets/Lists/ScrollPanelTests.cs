using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Buttons;
using Mirevale.Ui.Widgets.Lists;

namespace Mirevale.Tests.Ui.Widgets.Lists;

public class ScrollPanelTests
{
    [Fact]
    public void Lists_can_be_scrolled_by_dragging_their_buttons()
    {
        Loop.Begin();
        SceneObject rows = UiKit.List();
        int clicks = 0;
        for (int i = 0; i < 30; i++)
        {
            MButton button = UiKit.Button().Sized(height: i < 29 ? 88 : 100);   // 3000 in total, including the gaps
            button.OnClickEvent += () => clicks++;
            rows.Add(((UiElement)button).Object);
        }
        SceneObject list = rows.Parent!, handle = list.FindChild("bar/handle")!;
        Scenes.Active.Add(new("canvas") { new Canvas(), new SceneObject("page") { UiRect.At(Anchor.Center, new(400, 600)), list } });
        var panel = list.Get<ScrollPanel>()!;
        List<float> positions = [];
        panel.OnScrollPositionChanged += positions.Add;
        Loop.Frame(10);
        Assert.Equal(list.Get<UiRect>()!.Size.Y / 5, handle.Get<UiRect>()!.Size.Y, 0.5f);
        Assert.Equal(0, panel.ScrollPosition);

        Drag(200);
        Assert.InRange(positions[^1], 200 / 2400f, 0.3f);
        float before = panel.ScrollPosition;
        Loop.Frame(30);
        Assert.True(panel.ScrollPosition > before);

        for (int i = 0; i < 12; i++)
            Drag(280);
        Loop.Frame(60);
        Assert.Equal(1, positions[^1]);
        Assert.Equal(0, clicks);
        UiRect last = rows.Children[29].Get<UiRect>()!;
        Assert.Equal(list.Position.Y + list.Get<UiRect>()!.Rect.Low.Y, last.Object.Position.Y + last.Rect.Low.Y, 0.01f);

        panel.LimitScroll = 900;
        panel.SetScrollPosition(2);
        Loop.Frame(1);
        Assert.Equal((1, 300), (panel.ScrollPosition, rows.Get<UiRect>()!.Rect.High.Y + rows.Position.Y - list.Position.Y - 300));
    }

    static void Drag(float up)
    {
        Vector2 from = App.Size / 2 - new Vector2(0, 140);
        Input.Queue.Finger(0, TouchPhase.Began, from);
        for (int i = 1; i <= 5; i++)
        {
            Loop.Frame(1);
            Input.Queue.Finger(0, TouchPhase.Moved, from + new Vector2(0, up * i / 5));
        }
        Loop.Frame(1);
        Input.Queue.Finger(0, TouchPhase.Ended, from + new Vector2(0, up));
        Loop.Frame(1);
    }
}
