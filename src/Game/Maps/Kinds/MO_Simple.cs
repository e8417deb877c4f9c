using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Kinds;

/// <summary>Has nothing to set up but what all objects have.</summary>
public class MO_Simple : MapObject;
