using Mirevale.Data.Downloads;
using Mirevale.Data.Look;
using Mirevale.Ui.Media.Loading;
using Mirevale.Ui.Screens.Notices;
using static Tolvar.Shared.YouTubeHelper.YouTubeVerify;

namespace Mirevale.Editor.Settings;

/// <summary>A video on YouTube that shows the map.</summary>
public partial class MapEditorSettingsMenu
{
    /// <summary>For which a title is remembered.</summary>
    const int SecondsOfDay = 86_400;

    public ImageLoader VideoPicture;
    public MButton VideoButton, RemoveVideoButton;
    public TextField LinkInput;
    public Label VideoText;

    string? Link => Map.Model.Meta.YouTubeUrl;

    void InitVideo()
    {
        VideoButton.OnClickEvent += () =>
        {
            if (YouTubeHelper.TryExtractVideoId(Link, out string? video))
                Game.OpenURL(YouTubeHelper.WatchUrl(video));
            else
                MessageScreen.OK("", MFormat.Localize("YouTubeNoVideo"));
        };
        RemoveVideoButton.OnClickEvent += () =>
        {
            SetLink("");
            LinkInput.SetQuietly("");
        };
        LinkInput.Ended += link => TakeLink(link).Forget();
        LinkInput.SetQuietly(Link ?? "");
    }

    /// <summary>What is refused leaves the former link as it was.</summary>
    async Task TakeLink(string link)
    {
        if (link == "" || link == Link)
            return;
        string problem;
        using (OverlayUI.inst.Busy("MapSettings.Verifying"))
            problem = await WhyNot(link);
        if (problem != "")
        {
            MessageScreen.Error(problem);
            LinkInput.SetQuietly("");
            return;
        }
        SetLink(link);
        UINotificationManager.inst.Create(MFormat.Localize("YouTubeVideoLinkSuccess"), MAssets.Colors.TextNotificationGreen, "Default");
    }

    /// <summary>Empty for a video that names the game in its title.</summary>
    static async Task<string> WhyNot(string link)
    {
        if (!YouTubeHelper.TryExtractVideoId(link, out string? video))
            return $"<color=#00FFFF>{RichText.Escape(link)}</color>\n{MFormat.Localize("NotAYouTubeLink")}";
        if (await CachedDownloader.GetTextAsync(YouTubeHelper.MetaUrl(video), 0) is not { Success: true, Value: { } meta })
            return MFormat.Localize("YouTubeCantGetMeta");
        YouTubeHelper.YouTubeVerify found = YouTubeHelper.VerifyVideo(meta);
        return found.Type switch
        {
            ResultType.Success => "",
            ResultType.GameNameMissing => $"{MFormat.Localize("YouTubeLinkDisclaimer", GameCommon.GameNameShort)}\n{MFormat.Localize("TitleInTheVideo", RichText.Escape(found.Title!))}",
            _ => MFormat.UnknownErrorLocalized,
        };
    }

    /// <summary>Saved at once, like all that is said about a map: the window may close over it.</summary>
    void SetLink(string link)
    {
        Map.Model.Meta.YouTubeUrl = link;
        Map.SaveAbout().Forget();
        DrawVideo().Forget();
    }

    async Task DrawVideo()
    {
        bool isThere = YouTubeHelper.TryExtractVideoId(Link, out string? video);
        RemoveVideoButton.EnableRootGO(isThere);
        VideoText.Text = isThere ? "" : MFormat.Localize("YouTubeNoVideo");
        if (!isThere)
        {
            VideoPicture.Hide();
            return;
        }
        VideoPicture.Load(new(ImageData.FromURL(YouTubeHelper.ThumbnailUrl(video!)))).Forget();
        CachedResult<string> meta = await CachedDownloader.GetTextAsync(YouTubeHelper.MetaUrl(video!), SecondsOfDay);
        if (this.Exists() && meta.Success && YouTubeHelper.VerifyVideo(meta.Value!).Title is { } title)
            VideoText.Text = RichText.Escape(title);
    }

    SceneObject Video()
    {
        Image picture = Make.FillingPicture();
        VideoPicture = new() { TargetImage = picture, LoadingIndicator = new("waiting") };
        VideoButton = Make.CardButton(VideoPicture, picture).Sized(150, 92).With(new SceneObject("sign") { UiRect.Fill().Floating(), new Row { Align = Anchor.Center }, Make.Icon("video", 48).Object });
        RemoveVideoButton = Make.IconButton("close", 52);
        LinkInput = Make.TextField("MapSettings.Video");
        VideoText = Make.Small();
        return Make.Row(VideoButton, Make.Column(Make.Row(LinkInput.Growing(), RemoveVideoButton), VideoText).Growing());
    }
}
