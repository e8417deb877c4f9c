using Mirevale.LevelObjects.Goals;

namespace Mirevale.LevelObjects.Triggers;

/// <summary>Registers zones as templates, e.g. "Prefabs/Triggers/TriggerEvent". They are one metre wide and high, so levels can scale them to any size.</summary>
static class TriggerTemplates
{
    [AtStart]
    static void RegisterTemplates()
    {
        Add<TriggerAction>();
        Add<TriggerSequence>();
        Add<TriggerEvent>();
        Add<EventOnEnter>();
        Add<MapEvent>();
        Add<TriggerDamage>();
        Add<TriggerDestroy>();
        Add<TriggerObjective>();
    }

    static void Add<T>() where T : Component, new() =>
        Templates.Add($"Prefabs/Triggers/{typeof(T).Name}", () => new(typeof(T).Name, layer: "zone") { new T(), new Collider(Shape.Box(1, 1)) { IsTrigger = true } });
}
