using Mirevale.Maps.Kinds.Things;

namespace Mirevale.Maps.Kinds.Figure;

/// <summary>A weapon that lies about.</summary>
public class MO_Weapon : MO_Box;
