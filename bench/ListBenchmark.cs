using Engine;

namespace Bench;

/// <summary>Measures how long a page with 100 rows takes to build, and its idle frames with the mouse over it.</summary>
class ListBenchmark : IBenchmark
{
    const int RowCount = 100;

    public string Budget => "30 ms to build the list";

    public void Run()
    {
        Loop.Begin();
        SceneObject rows = new("rows") { new Column { Spacing = 8 } };
        Scenes.Active.Add(new("page") { new Canvas(), new SceneObject("list") { UiRect.Fill(40), new ScrollView(), rows } });
        _ = new Label { Text = "Fonts load with the loading picture.", Bold = true }.Width;
        Measurement.Print($"building and laying out the first list with {RowCount} rows", 1, () => AddRows(rows));
        Measurement.Print($"building and laying out later lists with {RowCount} rows", 200, () => { DestroyRows(rows); AddRows(rows); Loop.Frame(1); });

        Input.Queue.Finger(0, TouchPhase.Moved, Loop.Host.Size / 2);
        Loop.Frame(60);
        Measurement.Print("idle frame with the mouse over the list", 600, () => Loop.Frame(1));
    }

    static void DestroyRows(SceneObject rows)
    {
        foreach (SceneObject row in rows.Children)
            row.Destroy();
    }

    static void AddRows(SceneObject rows)
    {
        for (int i = 0; i < RowCount; i++)
            rows.Add(CreateRow(i));
        if (rows.Get<UiRect>()!.Size.Y < RowCount * 60)
            throw new InvalidOperationException("The rows weren't laid out.");
    }

    static SceneObject CreateRow(int number) => new("row")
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
