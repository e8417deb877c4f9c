using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Breaking;

static class GlassTemplates
{
    const int Order = -40;
    const int ShardOrder = 60;   // in front of figures, except for the arm nearer the camera

    /// <summary>Creates a pane of glass. Its scale is its size in metres.</summary>
    [Template("Prefabs/LevelObjects/Glass")]
    static SceneObject BuildPane()
    {
        SpriteVisual pane = CreatePanePicture(Vector2.One);
        return new("Glass", scale: new(0.2f, 3))
        {
            CreateGlass(strength: 1),
            new Collider(Shape.Box(1, 1)),
            new SpriteAutoSize { Renderer = pane, BaseSize = Vector2.One, BaseScale = Vector2.One },
            new SceneObject("pane") { pane },
        };
    }

    [Template(GlassShard.PoolPath)]
    static SceneObject BuildShard()
    {
        var shard = new GlassShard
        {
            push_before_scene_change = true, rb = new(), mesh_collider = new(Shape.Box(0.1f, 0.1f)), mesh_rend = new() { Order = ShardOrder },
            Outline = new() { Closed = true, Width = 0.04f, Color = Palette.Ink, Order = ShardOrder },
        };
        return new("GlassShard", layer: "splinter") { shard, shard.rb, shard.mesh_collider, shard.mesh_rend, shard.Outline };
    }

    /// <summary>Creates a glass statue of a dancer. A hit breaks the statue apart and shatters the piece that was hit.</summary>
    [Template("Prefabs/LevelObjects/GlassStatue")]
    static SceneObject BuildStatue()
    {
        SceneObject plinth = BuildPiece("plinth", new(0, 0.15f), new(0.9f, 0.3f)), hips = BuildPiece("hips", new(0, 1.27f), new(0.62f, 0.26f)), chest = BuildPiece("chest", new(0, 1.65f), new(0.66f, 0.5f));
        SceneObject leftThigh = BuildPiece("left thigh", new(-0.2f, 0.93f), new(0.22f, 0.42f)), leftShin = BuildPiece("left shin", new(-0.2f, 0.51f), new(0.2f, 0.42f));
        SceneObject rightThigh = BuildPiece("right thigh", new(0.2f, 0.93f), new(0.22f, 0.42f)), rightShin = BuildPiece("right shin", new(0.2f, 0.51f), new(0.2f, 0.42f));
        SceneObject leftArm = BuildPiece("left arm", new(-0.54f, 1.78f), new(0.42f, 0.2f)), leftHand = BuildPiece("left hand", new(-0.65f, 2.1f), new(0.2f, 0.44f));
        SceneObject rightArm = BuildPiece("right arm", new(0.54f, 1.78f), new(0.42f, 0.2f)), rightHand = BuildPiece("right hand", new(0.65f, 1.46f), new(0.2f, 0.44f));
        SceneObject head = BuildPiece("head", new(0, 2.18f), new(0.56f, 0.56f));
        head.Get<SpriteVisual>()!.Sprite = Assets.Get<Sprite>("Props/glass#head");

        Join((plinth, leftShin), (leftShin, leftThigh), (leftThigh, hips), (hips, rightThigh), (rightThigh, rightShin), (rightShin, plinth));
        Join((chest, hips), (head, chest), (leftArm, chest), (leftHand, leftArm), (rightArm, chest), (rightHand, rightArm));
        SceneObject[] pieces = [plinth, leftShin, rightShin, leftThigh, rightThigh, hips, chest, head, leftArm, rightArm, leftHand, rightHand];
        var statue = new SceneObject("GlassStatue") { new Glass { piecesT = pieces, breakForce = 250, breakAudioInfo = LevelParts.GetEffectSound("GlassBurst") } };
        foreach (SceneObject piece in pieces)
            statue.Add(piece);
        return statue;
    }

    static SceneObject BuildPiece(string name, Vector2 position, Vector2 size) => new(name, position)
    {
        CreateGlass(strength: 2), CreatePanePicture(size), new Collider(Shape.Box(size.X, size.Y)), new Body { Mass = 8 * size.X * size.Y },
    };

    static NewGlass CreateGlass(float strength) => new() { glassStrength = strength, hitAudioInfo = LevelParts.GetEffectSound("GlassCrack"), breakAudioInfo = LevelParts.GetEffectSound("GlassBurst") };

    static void Join(params (SceneObject Piece, SceneObject To)[] pairs)
    {
        foreach ((SceneObject piece, SceneObject neighbor) in pairs)
            piece.Add(new WeldJoint { OtherBody = neighbor.Get<Body>() });
    }

    static SpriteVisual CreatePanePicture(Vector2 size)
    {
        SpriteVisual glass = LevelParts.CreatePicture("Props/glass#pane", Order);
        (glass.Mode, glass.Size) = (SpriteMode.Sliced, size);
        return glass;
    }
}
