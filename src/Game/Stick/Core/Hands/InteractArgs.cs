namespace Mirevale.Stick.Core.Hands;

public class InteractArgs
{
    /// <summary>The <see cref="SController"/> of the figure that wants to interact. Anything else is refused.</summary>
    public object? Actor;
}
