namespace Mirevale.Stick.Core.Hands;

public class InteractArgs
{
    /// <summary>The <see cref="SController"/> of the figure that wants to interact. No other type is accepted.</summary>
    public object? Actor;
}
