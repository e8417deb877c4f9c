using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Kinds.Figure;

/// <summary>A weapon that lies about.</summary>
public class MO_Weapon : MapObject;
