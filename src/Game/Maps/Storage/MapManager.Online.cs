using Mirevale.Data.AssetRefs;
using Mirevale.Menus;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Maps.Storage;

/// <summary>Downloads maps from the workshop and publishes them there.</summary>
public partial class MapManager
{
    /// <summary>Returns the map's published data, or null if it isn't available.</summary>
    public async Task<MapDto?> FetchOnlineMapData(int mapId)
    {
        _log.Info($"Fetching Online Map Data! {mapId}");
        Response<GetMapsDataResponse> response = await Network.ApiClient!.GetMapsData(new() { MapIds = [mapId] }, new() { RetryCount = 1 });
        if (!response.ResponseSuccess)
            return null;
        MapDto? map = response.Value?.Maps?.Find(map => map.Id == mapId);
        if (map == null)
        {
            _log.Error($"Can't fetch online map data! (MapID: {mapId})");
            UINotificationManager.inst.Create(MFormat.Localize("Workshop.NoSuchMap"), Color.White, "Default");
        }
        return map;
    }

    /// <summary>Opens a published map's page, given only its ID.</summary>
    public async Task TryFetchAndOpenOnlineMap(int mapId)
    {
        MapDto? map;
        using (OverlayUI.inst.ShowBusy("OverlayText.LoadingMap"))
            map = await FetchOnlineMapData(mapId);
        if (map != null)
            TryOpenOnlineMap(map);
    }

    /// <summary>Opens a published map's page. If the map is already on this device, the player doesn't have to download it again.</summary>
    public void TryOpenOnlineMap(MapDto mapDto)
    {
        if (TryGetMap(mapDto.FileId, out MapController? map))
            map.Model.PublishedData = mapDto;
        else
            map = CreateModelAndControllerForPublishedMap(mapDto);
        FlowManager.ShowMap(map);
    }

    /// <summary>Creates a map for display on its page. It has no files, and isn't added to the player's maps.</summary>
    public MapController CreateModelAndControllerForPublishedMap(IMap map)
    {
        var model = new MapModel(map.FileId) { PublishedData = map as IPublishedMap };
        MetaModel meta = model.Meta;
        (meta.CanEdit, meta.IsPublished, meta.Name, meta.FileSize, meta.OnlineId) = (false, true, map.Name, map.FileSize, model.PublishedData?.Id ?? 0);
        if (map is MapDto mapDto)
            (meta.CreationDate, meta.Lang) = (mapDto.CreatedAt, mapDto.Lang);
        return CreateControllerForMap(model, GetMapsFolderPath);
    }

    /// <summary>Returns a map on this device that is identical to the published one, or null if there is none. This can be the player's original, unless they have edited it since publishing it.</summary>
    public MapController? FindPlayableCopy(MetaModel published) => TryGetMap(published.FileId, out MapController? map) ? map
        : MapControllers.Find(map => GetDeterministicExportMapId(map.Model.FileId) == published.FileId && map.Model.Meta.LastEditDate == map.Model.Meta.PublishedEditDate);

    /// <summary>Downloads a published map to this device. Returns null if that fails.</summary>
    /// <param name="progress">Receives the number of bytes downloaded so far, and the total.</param>
    public async Task<MapController?> DownloadOnlineMap(MapDto mapDto, Action<long, long>? progress = null, CancellationToken cancellation = default)
    {
        DownloadMapResponse? response = (await Network.ApiClient!.Download(mapDto.Id)).Value;
        if (response is { SetAsOwned: true } && !mapDto.IsOwnedByCurrentPlayer)
            (mapDto.IsOwnedByCurrentPlayer, mapDto.Downloads) = (true, mapDto.Downloads + 1);
        if (response is not { Type: DownloadMapResponse.Outcome.Success, PresignedURL: { } downloadUrl } || cancellation.IsCancellationRequested)
            return null;
        WebResponse package = await Web.Send(new() { Address = downloadUrl, TimeoutSeconds = null, MaxBytes = MapPackage.MaxBytes, Progress = progress, Cancel = cancellation });
        if (!package.IsSuccess || cancellation.IsCancellationRequested || await TryImport(package.Bytes, mapDto.FileId) is not { } map)
            return null;
        map.Model.PublishedData = mapDto;
        (map.Model.Meta.Name, map.Model.Meta.Description) = (mapDto.Name, mapDto.Description);   // use the name and description in the player's language
        await map.Meta.SaveToFile();
        return map;
    }

    /// <summary>Publishes the map. Players who download it can play it but not edit it.</summary>
    public async Task<Response<PublishMapResponse>> PublishMap(MapController map, PublishMapArgs args)
    {
        Client client = Network.ApiClient!;   // keep a reference, because the game may be closed while the map is being packed
        byte[]? package;
        try
        {
            MapPackResult packed = await ExportToFile(map, new() { CanEdit = false });
            package = await Files.Read(packed.FilePath) ?? throw new FileNotFoundException("The map's package is missing.", packed.FilePath);
            _log.Info($"PublishMap file: {packed.FilePath}");
        }
        catch (Exception e)
        {
            UINotificationManager.inst.Create(MFormat.Localize("FailedToPackMap"), MAssets.Colors.TextNotificationRed, "Default");
            return Response<PublishMapResponse>.Fail($"{e}");
        }
        Response<PublishMapResponse> response = await client.Publish(package, args);
        if (response.Value is { Success: true })
        {
            map.Model.Meta.PublishedEditDate = map.Model.Meta.LastEditDate;
            await map.Meta.SaveToFile();
        }
        return response;
    }
}
