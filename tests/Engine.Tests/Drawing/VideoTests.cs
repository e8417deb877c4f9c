namespace Engine.Tests.Drawing;

public class VideoTests
{
    [Fact]
    public void A_video_shows_the_frames_it_was_made_from()
    {
        uint[] colors = [0xFF2040C0, 0xFF40C020, 0xFFC02040];
        byte[] file = VideoFile.Write([.. colors.Select(static (color, i) => new VideoFrame(CreateFrame(color).EncodeJpeg(), 50 + i))]);
        Loop.Begin();
        using Video video = Video.Open(file, 64)!;
        for (int i = 0; i < 2 * colors.Length; i++)
        {
            Assert.Equal(0.05 + i % colors.Length * 0.001, video.FrameSeconds, 4);
            AssertSimilar(0xFFFFFFFF, video.Texture.Pixels[0]);
            AssertSimilar(colors[i % colors.Length], video.Texture.Pixels[^1]);
            video.ShowNext().Forget();
            Loop.Frame(0.05);
        }
    }

    /// <summary>Creates a frame in one colour, with a white strip at the bottom.</summary>
    static Texture CreateFrame(uint color)
    {
        var picture = new Texture(64, 36);
        Array.Fill(picture.Pixels, color);
        Array.Fill(picture.Pixels, 0xFFFFFFFF, 0, 64 * 16);
        return picture;
    }

    static void AssertSimilar(uint expected, uint color)
    {
        for (int shift = 0; shift < 32; shift += 8)
            Assert.InRange((int)(color >> shift & 0xFF) - (int)(expected >> shift & 0xFF), -12, 12);
    }
}
