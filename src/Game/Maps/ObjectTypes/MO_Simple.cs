using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes;

/// <summary>A map object with only the properties all objects have.</summary>
public class MO_Simple : MapObject;
