using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>Creates characters whose heads follow the player. Their origin is on the ground.</summary>
static class OnlookerTemplates
{
    [Template("Prefabs/LevelObjects/Cat")]
    static SceneObject BuildCat() => BuildWatcher("Cat", "Props/breakfast#cat", neckPosition: new(0.2f, 0.62f));

    /// <summary>Creates a neighbour in a deck chair, hidden behind a newspaper.</summary>
    [Template("Prefabs/LevelObjects/Neighbour")]
    static SceneObject BuildNeighbour() => BuildWatcher("Neighbour", "Props/breakfast#neighbour", neckPosition: new(-0.62f, 1.36f));

    [Template("Prefabs/LevelObjects/BalloonSeller")]
    static SceneObject BuildBalloonSeller() => BuildWatcher("BalloonSeller", "Props/raft#seller", neckPosition: new(0, 1.52f));

    [Template("Prefabs/LevelObjects/Postman")]
    static SceneObject BuildPostman() => BuildWatcher("Postman", "Props/onlookers#postman", neckPosition: new(0, 1.36f));

    [Template("Prefabs/LevelObjects/Stationmaster")]
    static SceneObject BuildStationmaster() => BuildWatcher("Stationmaster", "Props/onlookers#stationmaster", neckPosition: new(0, 1.38f));

    /// <summary>Creates the attendant of a jetpack filling station.</summary>
    [Template("Prefabs/LevelObjects/Attendant")]
    static SceneObject BuildAttendant() => BuildWatcher("Attendant", "Props/onlookers#attendant", neckPosition: new(0, 1.36f));

    [Template("Prefabs/LevelObjects/Hitchhiker")]
    static SceneObject BuildHitchhiker() => BuildWatcher("Hitchhiker", "Props/onlookers#hitchhiker", neckPosition: new(0, 1.36f));

    [Template("Prefabs/LevelObjects/Teacher")]
    static SceneObject BuildTeacher() => BuildWatcher("Teacher", "Props/school#teacher", neckPosition: new(0, 1.4f));

    /// <summary>Creates two pupils at a window who cheer like <see cref="Guests"/>. The origin is the middle of the sill.</summary>
    [Template("Prefabs/LevelObjects/Pupils")]
    static SceneObject BuildPupils()
    {
        SceneObject girl = BuildPupil("girl", x: -0.7f), boy = BuildPupil("boy", x: 0.7f);
        return new("Pupils") { new Guests { Members = [girl, boy], CheerSound = LevelParts.GetEffectSound("Crowd") }, girl, boy, LevelParts.CreatePicture("Props/school#sill", -66) };
    }

    static SceneObject BuildPupil(string name, float x)
    {
        SceneObject pupil = BuildWatcher(name, "Props/school#" + name, neckPosition: new(0, 0.42f));
        pupil.LocalPosition = new(x, 0);
        return pupil;
    }

    [Template("Prefabs/LevelObjects/Gull")]
    static SceneObject BuildGull() => BuildWatcher("Gull", "Props/onlookers#gull", neckPosition: new(0.28f, 0.48f));

    /// <summary>Creates an owl. Levels have to set the ladder it sits on.</summary>
    [Template("Prefabs/LevelObjects/Owl")]
    static SceneObject BuildOwl()
    {
        SceneObject bird = BuildWatcher("Owl", "Props/tree#owl", neckPosition: new(0, 0.48f), order: -52);
        bird.Add(new Owl { HootSound = bird.Add(LevelParts.CreateSound("Audio/Level#hoot")) });
        return bird;
    }

    /// <summary>Creates a character that stays put and only turns its head.</summary>
    static SceneObject BuildWatcher(string name, string picture, Vector2 neckPosition, int order = -68)
    {
        var headTracker = new HeadTracker { Head = new("head", position: neckPosition) { LevelParts.CreatePicture(picture + "-head", order + 1) } };
        return new(name) { headTracker, headTracker.Head, LevelParts.CreatePicture(picture, order) };
    }
}
