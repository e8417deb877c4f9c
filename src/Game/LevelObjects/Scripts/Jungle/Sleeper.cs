using Mirevale.Gameplay;
using Mirevale.Gameplay.Cutscenes;
using Mirevale.Stick.Skins;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>The bandits' boss, sound asleep under the golden duck. The origin is on the ground below the hip.</summary>
public class Sleeper : Component
{
    const float BreathPeriod = 3.2f;   // seconds
    const float HipHeight = 0.36f;   // metres above the ground
    const float ChestRise = 0.08f, LetterRise = 2.4f, LetterDrift = 1.1f;   // metres

    static readonly Vector2 DuckOffset = new(-0.14f, 0.9f), MouthOffset = new(-0.4f, 2.5f);
    static readonly StickPose Pose = new() { Angles = [222, -4, -6, -22, 24, 58, 16, 66, 42, -12, -96, 58, -46, -100] };   // half lying, half sitting

    public SController Figure;
    public SceneObject Duck;
    public TextVisual[] Letters = [];
    public AudioSource SnoreSound;

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => FallAsleep());

    void FallAsleep()
    {
        Figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right });
        Figure.animationController.EnableAnimator(false);
        Figure.activeAnimation.SetPose(Pose);
        Figure.EnableSPhysicsObject(false);   // the sleeping figure is only drawn, and a physical body would fall out of the level
        Figure.animationController.GetLimb("head")!.GetGraphics().Object.Add(new SceneObject("lids") { LevelParts.CreatePicture("Props/camp#lids", 60) });
        SnoreSound.Play();
    }

    protected override void OnFrame()
    {
        float time = (float)Clock.Now / BreathPeriod;
        Duck.LocalPosition = DuckOffset + new Vector2(0, ChestRise * MathF.Sin(time * MathF.Tau));
        for (int i = 0; i < Letters.Length; i++)
        {
            float progress = (time + (float)i / Letters.Length) % 1;
            Letters[i].Object.LocalPosition = MouthOffset + progress * new Vector2(LetterDrift, LetterRise);
            Letters[i].Object.Scale = new(0.5f + progress);
            Letters[i].Color = Palette.Cream.Faded(MathF.Sin(progress * MathF.PI));
        }
    }

    [Template("Prefabs/LevelObjects/Sleeper")]
    static SceneObject Build()
    {
        SceneObject figure = FigureTemplate.BuildFigure();
        var sleeper = new Sleeper
        {
            Figure = figure.Get<SController>()!, SnoreSound = LevelParts.CreateSound("Audio/Campaign#snore"),
            Duck = new("duck") { LevelParts.CreatePicture("Props/golden-duck#asleep", 70) },
            Letters = [CreateLetter(), CreateLetter(), CreateLetter()],
        };
        sleeper.SnoreSound.Loop = true;
        sleeper.Figure.Skin.Value = Assets.Get<SkinInfo>("Content/SkinInfos/Boss_0")!;
        (figure.LocalPosition, figure.Scale) = (new(0, HipHeight), new(CutsceneParts.BossSize));
        var root = new SceneObject("Sleeper") { sleeper, sleeper.SnoreSound, figure, sleeper.Duck };
        foreach (TextVisual letter in sleeper.Letters)
            root.Add(new SceneObject("z") { letter });
        return root;
    }

    static TextVisual CreateLetter() => new() { Text = "Z", Bold = true, FontSize = 60, OutlineColor = Palette.Ink, Order = 71 };
}
