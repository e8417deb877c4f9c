using Mirevale.Equipment.Ropes;
using Mirevale.Gameplay;
using static Mirevale.Equipment.Gadgets.GadgetTemplates;

namespace Mirevale.Equipment.Gadgets.Hook;

static class HookTemplates
{
    const int BackOrder = -20,   // behind the torso
        LineOrder = 50,   // between the head and the near arm
        HandOrder = 56,   // in front of the rope
        RingOrder = 900;   // in front of everything

    [Template("Prefabs/Gadgets/Hook")]
    static SceneObject BuildHook()
    {
        var handle = new Body { Mass = 0.5f, FreezeTurn = true };
        var hook = new HookController
        {
            hookHandle = handle, Pendulum = new Pendulum { Body = handle, AlignmentStiffness = 80 },
            Pistol = new("pistol") { CreateSprite("hook-empty", HandOrder) },
            Claw = new("claw") { CreateSprite("claw", LineOrder + 1) },
            line = new() { InWorldSpace = true, Texture = Assets.Get<Texture>("Ropes/lines#hook"), Width = 0.14f, Order = LineOrder },
            ropeAnchorTemplate = Assets.Get<Template>("Prefabs/Gadgets/Hook_Bend")!,
            baseRopeAnchorTemplate = Assets.Get<Template>("Prefabs/Gadgets/Hook_Anchor")!,
            ropeBendMask = Layers.CreateSet("Default", "ground"), minRopePieceLength = 3, minAnchorsDst = 0.4f,
            ShotSound = AudioInfoSO.Get("Ropes/HookShot"), LatchSound = AudioInfoSO.Get("Ropes/HookLatch"),
            ReelSound = LevelParts.CreateSound("Audio/Ropes#reel"),
            ScreenTemplate = Assets.Get<Template>("Prefabs/UI/InGame/GadgetScreen_Hook")!,
        };
        (hook.ReelSound.Loop, hook.ReelSound.Volume) = (true, 0);
        return new("Hook") { hook, hook.line, hook.Claw, new SceneObject("handle") { handle, hook.Pendulum, hook.ReelSound, hook.Pistol } };
    }

    [Template("Prefabs/Gadgets/Hook_Anchor")]
    static SceneObject BuildAnchor() => new("anchor") { CreateSprite("anchor", LineOrder + 1) };

    [Template("Prefabs/Gadgets/Hook_Bend")]
    static SceneObject BuildBend() => new("bend") { CreateSprite("bend", LineOrder + 1) };

    [Template("Prefabs/Gadgets/Hook_Preview")]
    static SceneObject BuildPreview()
    {
        var pistol = new PreviewObject { TargetLimbName = "spine1" };
        var ring = new SceneObject("ring", active: false) { CreateSprite("aim", RingOrder) };
        return new("preview")
        {
            new HookPreview { Objects = [pistol], Ring = ring, HookTemplate = Assets.Get<Template>("Prefabs/Gadgets/Hook")! },
            ring, new SceneObject("pistol", position: new(-0.16f, 0.05f), angle: 118) { pistol, CreateSprite("hook", BackOrder) },
        };
    }
}
