namespace Mirevale.Core.DebugDrawing;

public class DrawCommand_Sprite(DrawCommand_Sprite.SpriteArgs args) : DrawCommand
{
    public record struct SpriteArgs
    {
        public Vector2 center;
        public Vector2 size;
        public float rotation;   // degrees
        public Color color;
        public Sprite? sprite;
    }

    public override void Draw(DebugDraw pen)
    {
        if (args.sprite is not { } sprite)
        {
            EngineLog.Error("DrawCommand_Sprite is null!");
            return;
        }
        pen.Matrix = Matrix3x2.CreateScale(args.size / (sprite.Size * Unit))
            * Matrix3x2.CreateRotation(float.DegreesToRadians(args.rotation))
            * Matrix3x2.CreateTranslation(args.center);
        pen.Sprite(sprite, (sprite.Pivot - sprite.Size / 2) * Unit, args.color);
        pen.Matrix = Matrix3x2.Identity;
    }
}
