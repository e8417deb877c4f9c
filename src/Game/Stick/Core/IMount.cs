namespace Mirevale.Stick.Core;

/// <summary>Something a figure can ride.</summary>
public interface IMount
{
    /// <summary>Releases the rider.</summary>
    void ClearStick();
}
