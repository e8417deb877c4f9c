using Korvo.Audio;
using Mirevale.Gameplay.Stages;
using Mirevale.LevelObjects.Items;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>Brings up what it has eaten when somebody stands on the tongue for long.</summary>
public class FrogBelly : Component
{
    /// <summary>In game seconds.</summary>
    const float Patience = 5, RisingTime = 0.7f;

    /// <summary>From the throat, in metres.</summary>
    const float Rise = 1.8f;

    /// <summary>Where he stands.</summary>
    public StageController? Tongue;

    /// <summary>Lies out of sight until then.</summary>
    public MapItem? Meal;
    public AudioInfoSO BurpSound;

    float _tickled;

    protected override void OnFrame()
    {
        if (Tongue?.Stick is not { } guest || Meal is not { Object.Active: true } meal)
            _tickled = 0;
        else if (_tickled < Patience && (_tickled += Clock.Delta) >= Patience)
            Burp(meal, guest.GetCurrentRootT());
    }

    void Burp(MapItem meal, SceneObject guest)
    {
        AudioManager.Instance.PlayAt(BurpSound, Object.Position);
        meal.Object.Position = Object.Position;
        Tween.Value(meal, 0, 1, RisingTime, t => meal.Object.Position = Vector2.Lerp(Object.Position, guest.Position, t) + new Vector2(0, 4 * Rise * t * (1 - t))).With(Ease.Linear).Then(meal.Collect);
    }

    [Template("Prefabs/LevelObjects/FrogBelly")]
    static SceneObject Build() => new("FrogBelly") { new FrogBelly { BurpSound = LevelParts.LevelSound("Burp") } };
}
