namespace Mirevale.Ui.Screens.Kit;

/// <summary>Lets the first rows of a list arrive one after the other when it appears.</summary>
public class RowsArrive : Component
{
    const int Most = 8;
    const float Smaller = 0.9f, Duration = 0.22f, Between = 0.03f;

    protected override void OnEnabled()
    {
        for (int i = 0; i < Math.Min(Most, Object.Children.Count); i++)
        {
            SceneObject row = Object.Children[i];
            row.Scale = new(Smaller);
            row.TweenScale(Vector2.One, Duration).With(Ease.OutBack).Delay(i * Between);
        }
    }
}
