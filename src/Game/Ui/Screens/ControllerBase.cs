namespace Mirevale.Ui.Screens;

/// <summary>Drives a part of a screen. Whoever creates it disposes it when done.</summary>
public abstract class ControllerBase : Component
{
    public abstract void Dispose();
}
