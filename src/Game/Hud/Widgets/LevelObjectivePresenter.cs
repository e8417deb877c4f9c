using Mirevale.Data.AssetRefs;
using Mirevale.Gameplay;

namespace Mirevale.Hud.Widgets;

/// <summary>Shows the progress of an objective, e.g. "2/3".</summary>
public class LevelObjectivePresenter : Component
{
    public Color CompleteColor;
    public LevelObjectiveView View;

    LevelObjective _objective;

    public void Init(LevelObjective objective)
    {
        _objective = objective;
        View.Icon.Sprite = MAssets.GetSprite($"UI/LevelObjectiveIcon_{objective.Type}");
        this.Observe(objective.Current, Draw);
    }

    void Draw(int previous, int next)
    {
        View.Text.Text = $"{next}/{_objective.Target}";
        View.Text.Color = _objective.IsComplete ? CompleteColor : Color.White;
        if (previous == next)
            return;
        Tween.Complete(View.Root.Object);
        View.Root.Object.PunchScale(new(0.2f), 0.2f);
    }
}
