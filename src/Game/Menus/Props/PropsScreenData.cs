using Mirevale.LevelObjects.Props;

namespace Mirevale.Menus.Props;

public class PropsScreenData : IContainerData
{
    public PropType CurrentProp;   // the prop that's already in this spot
    public PropScreenPickEvent OnPickEvent;
}
