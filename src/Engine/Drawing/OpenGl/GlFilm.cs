using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>Brings small pictures of the window here. The card makes them beside its work, and no frame waits for one.</summary>
sealed class GlFilm(GL gl)
{
    const int Quality = 80;

    /// <summary>Where a picture lies on its way: on the card, and here.</summary>
    sealed class Room(uint buffer)
    {
        public readonly uint Buffer = buffer;
        public uint[] Pixels = [];
        public int Width;

        /// <summary>Tells that the card has finished it.</summary>
        public nint Fence;
        public TaskCompletionSource<byte[]> File;
    }

    /// <summary>On its way to a small picture a large one is halved, as the card mixes four pixels at most.</summary>
    readonly (uint Framebuffer, uint Pixels) _half = Canvas(gl), _picture = Canvas(gl);

    readonly Queue<Room> _onTheWay = [];
    readonly Stack<Room> _free = new([new(gl.GenBuffer()), new(gl.GenBuffer()), new(gl.GenBuffer())]);
    (int Width, int Height) _size;

    public long Bytes => (1 + 4 + 3) * sizeof(uint) * _size.Width * _size.Height;

    /// <summary>A JPEG file of a part of the window. Null while three are still on their way, on a slow machine.</summary>
    public unsafe Task<byte[]>? Take(Box part, int width, int height)
    {
        if (!_free.TryPop(out Room? room))
            return null;
        if (_size != (width, height))
            Resize(width, height);
        if (room.Pixels.Length != width * height)
            room.Pixels = new uint[width * height];
        uint window = 0;
        if (part.Size.X > 2 * width)
        {
            Copy(window, part, _half.Framebuffer, new(default, new(2 * width, 2 * height)));
            (window, part) = (_half.Framebuffer, new(default, new(2 * width, 2 * height)));
        }
        Copy(window, part, _picture.Framebuffer, new(new(0, height), new(width, 0)));   // files begin at the top
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, _picture.Framebuffer);
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, room.Buffer);
        gl.BufferData(BufferTargetARB.PixelPackBuffer, (nuint)(width * height * sizeof(uint)), null, BufferUsageARB.StreamRead);
        gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, 0);
        (room.Width, room.Fence, room.File) = (width, gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None), new());
        _onTheWay.Enqueue(room);
        return room.File.Task;
    }

    /// <summary>Asked again and again: brings what the card has finished.</summary>
    public void Fetch()
    {
        while (_onTheWay.TryPeek(out Room? room) && gl.ClientWaitSync(room.Fence, 0u, 0) != GLEnum.TimeoutExpired)
            Fetch(_onTheWay.Dequeue()).Forget();
    }

    async Task Fetch(Room room)
    {
        gl.DeleteSync(room.Fence);
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, room.Buffer);
        gl.GetBufferSubData<uint>(BufferTargetARB.PixelPackBuffer, 0, room.Pixels);
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, 0);
        byte[] file = await Worker.Run(() => Encode(room.Pixels, room.Width));
        _free.Push(room);
        room.File.SetResult(file);
    }

    void Resize(int width, int height)
    {
        _size = (width, height);
        Resize(_half.Pixels, 2 * width, 2 * height);
        Resize(_picture.Pixels, width, height);
    }

    void Resize(uint pixels, int width, int height)
    {
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, pixels);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Rgba8, (uint)width, (uint)height);
    }

    void Copy(uint from, Box part, uint to, Box place)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        gl.BlitFramebuffer((int)part.Low.X, (int)part.Low.Y, (int)part.High.X, (int)part.High.Y, (int)place.Low.X, (int)place.Low.Y, (int)place.High.X, (int)place.High.Y,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
    }

    static byte[] Encode(uint[] pixels, int width)
    {
        byte[] file = [];
        pixels.AsPixmap(width, picture =>
        {
            using SKData? data = picture.Encode(SKEncodedImageFormat.Jpeg, Quality);
            file = data!.ToArray();
        });
        return file;
    }

    static (uint Framebuffer, uint Pixels) Canvas(GL gl)
    {
        (uint framebuffer, uint pixels) = (gl.GenFramebuffer(), gl.GenRenderbuffer());
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, pixels);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, pixels);
        return (framebuffer, pixels);
    }
}
