using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes;

/// <summary>Has nothing to set up but what all objects have.</summary>
public class MO_Simple : MapObject;
