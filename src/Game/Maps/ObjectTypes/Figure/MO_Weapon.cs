using Mirevale.Maps.ObjectTypes.Props;

namespace Mirevale.Maps.ObjectTypes.Figure;

/// <summary>A weapon that lies about.</summary>
public class MO_Weapon : MO_Box;
