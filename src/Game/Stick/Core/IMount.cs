namespace Mirevale.Stick.Core;

/// <summary>Carries a figure that is tied to it.</summary>
public interface IMount
{
    /// <summary>Lets its rider go, wherever he is.</summary>
    void ClearStick();
}
