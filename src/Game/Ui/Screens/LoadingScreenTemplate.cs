namespace Mirevale.Ui.Screens;

static class LoadingScreenTemplate
{
    static readonly Color Ink = Color.Parse("#231942"), Cream = Color.Parse("#FFF4DE"), Yellow = Color.Parse("#FFC93C");

    [Template("Management/LoadingScreen")]
    static SceneObject LoadingScreen()
    {
        var group = new UiGroup();
        UiRect fill = UiRect.Fill();
        var text = new Label { FontSize = 20, Align = TextAlign.Center, Color = Cream };
        return new("LoadingScreen")
        {
            new Canvas { Order = CanvasOrder.Loading },
            new LoadingScreen { RootGroup = group, ProgressbarFillT = fill, ProgressbarText = text },
            new SceneObject("root")
            {
                group,
                new Image { Color = Ink },
                new SceneObject("bar")
                {
                    UiRect.At(Spot.Bottom, new(480, 14), new(0, 96)),
                    new Image { Color = Cream.Faded(0.2f) },
                    new SceneObject("fill") { fill, new Image { Color = Yellow } },
                },
                new SceneObject("text") { UiRect.At(Spot.Bottom, new(900, 40), new(0, 40)), text },
            },
        };
    }
}
