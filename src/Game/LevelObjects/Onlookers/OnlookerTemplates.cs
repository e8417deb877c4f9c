using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>Creates characters whose heads follow the player. Their origin is on the ground.</summary>
static class OnlookerTemplates
{
    [Template("Prefabs/LevelObjects/Cat")]
    static SceneObject Cat() => CreateWatcher("Cat", "Props/breakfast#cat", neck: new(0.2f, 0.62f));

    /// <summary>Creates a neighbour in a deck chair, hidden behind a newspaper.</summary>
    [Template("Prefabs/LevelObjects/Neighbour")]
    static SceneObject Neighbour() => CreateWatcher("Neighbour", "Props/breakfast#neighbour", neck: new(-0.62f, 1.36f));

    [Template("Prefabs/LevelObjects/BalloonSeller")]
    static SceneObject BalloonSeller() => CreateWatcher("BalloonSeller", "Props/raft#seller", neck: new(0, 1.52f));

    [Template("Prefabs/LevelObjects/Postman")]
    static SceneObject Postman() => CreateWatcher("Postman", "Props/onlookers#postman", neck: new(0, 1.36f));

    [Template("Prefabs/LevelObjects/Stationmaster")]
    static SceneObject Stationmaster() => CreateWatcher("Stationmaster", "Props/onlookers#stationmaster", neck: new(0, 1.38f));

    /// <summary>Creates the attendant of a jetpack filling station.</summary>
    [Template("Prefabs/LevelObjects/Attendant")]
    static SceneObject Attendant() => CreateWatcher("Attendant", "Props/onlookers#attendant", neck: new(0, 1.36f));

    [Template("Prefabs/LevelObjects/Hitchhiker")]
    static SceneObject Hitchhiker() => CreateWatcher("Hitchhiker", "Props/onlookers#hitchhiker", neck: new(0, 1.36f));

    [Template("Prefabs/LevelObjects/Teacher")]
    static SceneObject Teacher() => CreateWatcher("Teacher", "Props/school#teacher", neck: new(0, 1.4f));

    /// <summary>Creates two pupils at a window who cheer like <see cref="Guests"/>. The origin is the middle of the sill.</summary>
    [Template("Prefabs/LevelObjects/Pupils")]
    static SceneObject Pupils()
    {
        SceneObject girl = CreatePupil("girl", at: -0.7f), boy = CreatePupil("boy", at: 0.7f);
        return new("Pupils") { new Guests { All = [girl, boy], CheerSound = LevelParts.EffectSound("Crowd") }, girl, boy, LevelParts.Picture("Props/school#sill", -66) };
    }

    static SceneObject CreatePupil(string name, float at)
    {
        SceneObject pupil = CreateWatcher(name, "Props/school#" + name, neck: new(0, 0.42f));
        pupil.LocalPosition = new(at, 0);
        return pupil;
    }

    [Template("Prefabs/LevelObjects/Gull")]
    static SceneObject Gull() => CreateWatcher("Gull", "Props/onlookers#gull", neck: new(0.28f, 0.48f));

    /// <summary>Creates an owl. Levels have to set the ladder it sits on.</summary>
    [Template("Prefabs/LevelObjects/Owl")]
    static SceneObject Owl()
    {
        SceneObject bird = CreateWatcher("Owl", "Props/tree#owl", neck: new(0, 0.48f), order: -52);
        bird.Add(new Owl { Hoot = bird.Add(LevelParts.Sound("Audio/Level#hoot")) });
        return bird;
    }

    /// <summary>Creates a character that stays put and only turns its head.</summary>
    static SceneObject CreateWatcher(string name, string picture, Vector2 neck, int order = -68)
    {
        var headTracker = new HeadTracker { Head = new("head", at: neck) { LevelParts.Picture(picture + "-head", order + 1) } };
        return new(name) { headTracker, headTracker.Head, LevelParts.Picture(picture, order) };
    }
}
