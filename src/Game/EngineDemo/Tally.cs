namespace Mirevale.EngineDemo;

/// <summary>A counter that shows the progress towards a goal, e.g. "1/3".</summary>
public sealed class Tally : Component
{
    public Label Number;
    public int Goal = 3;
    public SceneEvent OnGoal = new();

    public int Count { get; private set; }

    [SceneCall]
    public void Add()
    {
        Count++;
        Show();
        Number.Object.PunchScale(new(0.2f), 0.18f, vibrato: 1);
        if (Count == Goal) OnGoal.Invoke();
    }

    protected override void OnCreated() => Show();

    void Show() => Number.Text = Count < Goal ? $"{Count}/{Goal}" : $"{Count}";
}
