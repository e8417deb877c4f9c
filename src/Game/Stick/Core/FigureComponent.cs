using Mirevale.Stick.Animation;

namespace Mirevale.Stick.Core;

/// <summary>One subject of a figure, beside the controller that holds its bodies.</summary>
public abstract class FigureComponent : Component
{
    protected SController Figure => field ??= GetInParents<SController>()!;
    protected SAController Skeleton => Figure.animationController;
    protected SPController Ragdoll => Figure.physicsController;
}
