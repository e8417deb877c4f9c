namespace Mirevale.Ui.Screens.Kit;

/// <summary>Pops up a list's first rows one after another when the list appears.</summary>
public class ListEntranceAnimator : Component
{
    const int MaxAnimatedRows = 8;
    const float InitialScale = 0.9f,
        Duration = 0.22f, RowDelay = 0.03f;   // seconds

    protected override void OnEnabled()
    {
        for (int i = 0; i < Math.Min(MaxAnimatedRows, Object.Children.Count); i++)
        {
            SceneObject row = Object.Children[i];
            row.Scale = new(InitialScale);
            row.TweenScale(Vector2.One, Duration).With(Ease.OutBack).Delay(i * RowDelay);
        }
    }
}
