namespace Mirevale.Ui.Screens;

static class LoadingScreenTemplate
{
    [Template("Management/LoadingScreen")]
    static SceneObject LoadingScreen()
    {
        var group = new UiGroup();
        UiRect fill = UiRect.Fill();
        Label text = UiKit.Body().Centered();
        var preview = new Image();
        return new("LoadingScreen")
        {
            new Canvas { Order = CanvasOrder.Loading },
            new LoadingScreen { RootGroup = group, ProgressbarFillT = fill, ProgressbarText = text, Preview = preview },
            new SceneObject("root")
            {
                group,
                new Image { Color = Palette.Panel },
                CreateScenery("hills", 300, 50), CreateScenery("shore", 240, 0),
                new SceneObject("wordmark") { UiRect.At(Anchor.Center, new(560, 160), new(0, 110)), new Image { Sprite = Assets.Get<Sprite>("UI/wordmark"), KeepsAspect = true } },
                new SceneObject("bar")
                {
                    UiRect.At(Anchor.Bottom, new(480, 24), new(0, 112)),
                    UiKit.PanelImage("bar"),
                    new SceneObject("inside") { UiRect.Fill(4), new SceneObject("fill") { fill, UiKit.PanelImage("bar-sun") } },
                },
                new SceneObject("text") { UiRect.At(Anchor.Bottom, new(960, 56), new(0, 44)), text.Object },
                new SceneObject("picture", active: false) { preview, new CoverImage { Image = preview } },
            },
        };
    }

    static SceneObject CreateScenery(string name, float height, float fromBottom)
    {
        UiRect rect = UiRect.Along(Anchor.Bottom, height);
        rect.Shift = new(0, fromBottom);
        return new(name) { rect, new Image { Sprite = Assets.Get<Sprite>("UI/loading#" + name), Mode = ImageMode.Tiled } };
    }
}
