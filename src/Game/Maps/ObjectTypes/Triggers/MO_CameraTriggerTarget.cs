using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Triggers;

/// <summary>Something for zones to name where there is nothing else.</summary>
public class MO_CameraTriggerTarget : MapObject;
