using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Triggers;

/// <summary>An empty object that gives zones something to target anywhere in the map.</summary>
public class MO_CameraTriggerTarget : MapObject;
