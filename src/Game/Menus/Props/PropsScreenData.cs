using Mirevale.LevelObjects.Props;

namespace Mirevale.Menus.Props;

public class PropsScreenData : IContainerData
{
    /// <summary>What stands on the place already.</summary>
    public PropType CurrentProp;
    public PropScreenPickEvent OnPickEvent;
}
