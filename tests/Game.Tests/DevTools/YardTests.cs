using Mirevale.DevTools.Figure;
using Mirevale.Stick.Core;

namespace Mirevale.Tests.DevTools;

public class YardTests
{
    [Fact]
    public void A_developer_opens_the_yard_and_takes_a_strip_of_the_figure()
    {
        string file = Path.GetTempFileName();
        using Play play = Play.Start("Dev_Figure");
        play.Until(() => Game.gameMode is FigureYard { IsRunning: true });
        Task strip = PictureStrip.Take(file, pictures: 3, seconds: 0.1f);
        play.Until(() => strip.IsCompleted);
        using Texture pictures = Texture.Decode(File.ReadAllBytes(file))!;
        File.Delete(file);
        Assert.All(Enumerable.Range(0, 3), i => Assert.True(ShowsFigure(pictures.Crop(i * pictures.Width / 3, 0, pictures.Width / 3, pictures.Height))));
    }

    static bool ShowsFigure(Texture picture) => picture.Pixels.Count(pixel => pixel == Color.Parse("#FFF4DE").Packed) > 1000;
}
