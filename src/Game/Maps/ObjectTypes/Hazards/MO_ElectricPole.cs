using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Hazards;

/// <summary>A pole that gives off electric shocks. Has no properties of its own.</summary>
public class MO_ElectricPole : MapObject;
