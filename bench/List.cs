using Engine;

namespace Bench;

/// <summary>A page with a list of 100 rows: made anew and measured, standing still, and with a pointer over it.</summary>
class List : IBench
{
    const int Rows = 100;

    public string Budget => "30 ms";

    public void Run()
    {
        Loop.Begin();
        SceneObject rows = new("rows") { new Column { Spacing = 8 } };
        Scenes.Active.Add(new("page") { new Canvas(), new SceneObject("list") { UiRect.Fill(40), new ScrollView(), rows } });
        _ = new Label { Text = "Fonts load with the loading picture.", Bold = true }.Width;
        Measure.Print($"the first list of {Rows} rows, built and laid out", 1, () => Fill(rows));
        Measure.Print($"a list of {Rows} rows, built and laid out", 200, () => { Clear(rows); Fill(rows); Loop.Frame(1); });

        Input.Queue.Finger(0, TouchPhase.Moved, Loop.Host.Size / 2);
        Loop.Frame(60);
        Measure.Print("frame of the still page, with a mouse over it", 600, () => Loop.Frame(1));
    }

    static void Clear(SceneObject rows)
    {
        foreach (SceneObject row in rows.Children)
            row.Destroy();
    }

    static void Fill(SceneObject rows)
    {
        for (int i = 0; i < Rows; i++)
            rows.Add(Row(i));
        if (rows.Get<UiRect>()!.Size.Y < Rows * 60)
            throw new InvalidOperationException("The rows take no room.");
    }

    static SceneObject Row(int number) => new("row")
    {
        new Image(), new Row { Padding = new(16, 8), Spacing = 12 },
        new SceneObject("icon") { new LayoutSize(48, 48), new Image() },
        new SceneObject("names")
        {
            new LayoutSize { Flexible = 1 }, new Column(),
            new SceneObject("name") { new Label { Text = $"Row number {number}", Bold = true } },
            new SceneObject("note") { new Label { Text = $"A text about row {number} that is long enough to need a second line where the page is narrow", FontSize = 15, Wraps = true } },
        },
        new SceneObject("price") { new Label { Text = $"{number * 125}" } },
    };
}
