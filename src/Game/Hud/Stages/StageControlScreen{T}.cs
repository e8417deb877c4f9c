using Mirevale.Gameplay.Stages;

namespace Mirevale.Hud.Stages;

public abstract class StageControlScreen<T> : StageControlScreen where T : StageController
{
    protected T Stage { get; private set; }

    public override Type StageType => typeof(T);

    public override void Setup(StageController controller) => Stage = (T)controller;
}
