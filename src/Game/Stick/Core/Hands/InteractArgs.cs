namespace Mirevale.Stick.Core.Hands;

public class InteractArgs
{
    /// <summary>Who wants to use it: a figure's SController. Anybody else is refused.</summary>
    public object? Actor;
}
