using System.Net;

namespace Engine;

/// <summary>What a call sends, part by part: so one knows whether it still moves.</summary>
sealed class WebParcel(Stream what) : HttpContent
{
    protected override Task SerializeToStreamAsync(Stream to, TransportContext? context) => SerializeToStreamAsync(to, context, default);

    /// <summary>From the beginning: over a line that has died unnoticed it is sent again.</summary>
    protected override async Task SerializeToStreamAsync(Stream to, TransportContext? context, CancellationToken limit)
    {
        what.Position = 0;
        byte[] part = new byte[1 << 16];
        for (int count; (count = await what.ReadAsync(part, limit)) > 0; Web.MoveOn())
            await to.WriteAsync(part.AsMemory(0, count), limit);
    }

    protected override bool TryComputeLength(out long length)
    {
        length = what.Length;
        return true;
    }

    protected override void Dispose(bool disposing)
    {
        what.Dispose();
        base.Dispose(disposing);
    }
}
