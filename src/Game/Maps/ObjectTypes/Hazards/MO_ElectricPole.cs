using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Hazards;

/// <summary>A pole that gives off electric shocks. There's nothing to configure.</summary>
public class MO_ElectricPole : MapObject;
