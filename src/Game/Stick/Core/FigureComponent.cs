using Mirevale.Stick.Animation;

namespace Mirevale.Stick.Core;

/// <summary>A component that handles one aspect of a figure, e.g. its health or sounds.</summary>
public abstract class FigureComponent : Component
{
    protected SController Figure => field ??= GetInParents<SController>()!;
    protected SAController Skeleton => Figure.animationController;
    protected SPController Ragdoll => Figure.physicsController;
}
