using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Triggers;

/// <summary>An empty object for zones to target where there's nothing else.</summary>
public class MO_CameraTriggerTarget : MapObject;
