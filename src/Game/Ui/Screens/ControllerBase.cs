namespace Mirevale.Ui.Screens;

/// <summary>Controls part of a screen. Its creator has to dispose it.</summary>
public abstract class ControllerBase : Component
{
    public abstract void Dispose();
}
