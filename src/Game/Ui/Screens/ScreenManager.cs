namespace Mirevale.Ui.Screens;

[NotBuilt]
public class ScreenManager : Component
{
    public static ScreenManager inst;

    public void Init() => inst = this;

    public void Tick()
    {
    }

    /// <summary>Null if there is no such screen.</summary>
    public Component? Create<TData>(TData data) where TData : IContainerData => null;

    /// <summary>Every open screen of exactly this class.</summary>
    public void HideAllCurrent<T>()
    {
    }
}
