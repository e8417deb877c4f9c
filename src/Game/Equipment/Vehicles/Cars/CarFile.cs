using Newtonsoft.Json.Linq;

namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Defines a car for <see cref="CarTemplates"/>. The origin is on the ground below the car's centre.</summary>
public class CarFile : DataAsset, ITransientAsset, IValidatable
{
    public Sprite? Picture,   // drawn in front of the rider
        Back;   // drawn behind the rider

    /// <summary>The drawing order of <see cref="Picture"/>. Negative for vehicles the rider straddles, so the near leg is in front.</summary>
    public int Order = 90;
    public float Mass;   // kg
    public Vector2 Center;   // centre of mass

    /// <summary>The car's outline. Its sloping front scoops up figures in the car's path.</summary>
    public Vector2[] Hull = [];
    public List<WheelDefinition> Wheels = [];
    public float Spring = 4000,   // newtons per metre
        Damper = 80;   // newtons per m/s
    public float Travel = 0.05f;   // metres the wheels can move up or down

    /// <summary>The looping sounds of the wheels and the engine, if any.</summary>
    public Sound? Rolling, Engine;
    public Vector2[] Exhausts = [];   // where smoke comes out
    public float Health;   // the car explodes when this runs out; 0 makes it indestructible
    public Sprite? Wreck;   // replaces the main sprite after the explosion
    public bool StaysUpright;   // for the boss's jeep
    public RotorDefinition? Rotor;   // only for helicopters

    /// <summary>Values for the <see cref="CarVehicle"/>'s public fields.</summary>
    public JObject Values = [];

    IEnumerable<string> IValidatable.Validate() =>
        Wheels.Count > 0 && Hull.Min(static corner => corner.Y) <= Wheels.Min(static wheel => wheel.At.Y - wheel.Radius) ? ["Hull must be higher than the bottom of the wheels."] : [];
}
