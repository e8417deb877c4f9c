using Mirevale.LevelObjects.Props;

namespace Mirevale.Menus.Props;

public delegate void PropScreenPickEvent(PropSO prop);
