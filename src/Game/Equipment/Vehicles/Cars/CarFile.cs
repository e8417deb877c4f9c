using Newtonsoft.Json.Linq;

namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>A car as a designer writes it down. The template "Prefabs/Vehicles/(its name)" builds it. Its origin lies on the ground below its middle.</summary>
public class CarFile : DataAsset, ITransientAsset, IValidatable
{
    /// <summary>In front of the rider, and behind him.</summary>
    public Sprite? Picture, Back;

    /// <summary>Of the picture. Who sits astride shows his near leg: it lies in front.</summary>
    public int Order = 90;
    public float Mass;
    public Vector2 Center;

    /// <summary>Its outline, with a front that scoops up who stands in the way.</summary>
    public Vector2[] Hull = [];
    public List<WheelDefinition> Wheels = [];

    /// <summary>Of the springs: newtons a metre, and newtons for a metre a second.</summary>
    public float Spring = 4000, Damper = 80;

    /// <summary>So many metres up and down.</summary>
    public float Travel = 0.05f;

    /// <summary>Loops: that of its wheels, and that of its engine, if it has one.</summary>
    public Sound? Rolling, Engine;

    /// <summary>Where its smoke comes out.</summary>
    public Vector2[] Exhausts = [];

    /// <summary>What it bears before it blows up. Without any nothing can harm it.</summary>
    public float Health;

    /// <summary>What is left of its picture then.</summary>
    public Sprite? Wreck;

    /// <summary>The boss's jeep doesn't fall over.</summary>
    public bool StaysUpright;

    /// <summary>It flies.</summary>
    public RotorDefinition? Rotor;

    /// <summary>Fields of its CarVehicle.</summary>
    public JObject Values = [];

    IEnumerable<string> IValidatable.Validate() =>
        Wheels.Count > 0 && Hull.Min(static corner => corner.Y) <= Wheels.Min(static wheel => wheel.At.Y - wheel.Radius) ? ["Hull reaches the ground before its wheels."] : [];
}
