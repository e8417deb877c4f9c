namespace Mirevale.Ui.Screens;

/// <summary>Controls part of a screen until it is disposed or destroyed.</summary>
public abstract class ControllerBase : Component
{
    public abstract void Dispose();
}
