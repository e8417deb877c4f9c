using Mirevale.Maps.ObjectTypes.Props;

namespace Mirevale.Maps.ObjectTypes.Figure;

/// <summary>A weapon lying on the ground.</summary>
public class MO_Weapon : MO_Box;
