namespace Kelto.Engine.Tests;

public sealed class QrCodeTests : IDisposable
{
    private const string Text = """{"schoolName":"第一人民医院","className":"解剖学 3 班"}""";
    private const string Next = "Next";
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void APictureGivesItsTextBack()
    {
        Texture code = QrCode.Draw(Text);
        Assert.Equal((256, 256), (code.Width, code.Height));
        Assert.Equal(Text, QrCode.Read(code));
        Assert.Equal(Text, QrCode.Read(Texture.FromPicture(PictureFile.ToJpeg(code.Scaled(180, 180), 60))!));
        Assert.Null(QrCode.Read(new Texture(64, 64, new byte[64 * 64 * 4])));
        // 5000 letters are more than the largest QR code can hold, so drawing must refuse them.
        Assert.Throws<ArgumentException>(() => QrCode.Draw(new string('a', 5000)));
    }

    [Theory]
    [InlineData(true, null, Text)]
    [InlineData(true, Text, Next)] // who looks on doesn't hear of the same code again
    [InlineData(false, null, null)]
    public async Task ACameraIsWatchedUntilItShowsACode(bool isAllowed, string? seenBefore, string? expected)
    {
        using var camera = new TestCamera(isAllowed, later: seenBefore is null ? Text : Next);
        camera.Play();
        Task<string?>? answer = null;
        world.Posts.Call(() => answer = QrCode.Watch(camera, but: seenBefore));
        // Call must have run its action before it returns, as answer is read at once. The cap of
        // 1000 rounds turns a watch that never ends into a failure.
        for (int i = 0; i < 1000 && !answer!.IsCompleted; i++)
        {
            world.Frame.Run(0.01f);
            Thread.Sleep(5);
        }

        Assert.Equal(expected, await answer!.WaitAsync(TimeSpan.Zero));
    }

    /// <summary>Shows a code after a few empty pictures, and later another one.</summary>
    private sealed class TestCamera(bool isAllowed, string later) : DeviceCamera
    {
        private readonly byte[] code = QrCode.Draw(Text).Pixels!;
        private readonly byte[] next = QrCode.Draw(later).Pixels!;
        private int taken;

        public override bool? IsAllowed => isAllowed;

        /// <summary>
        /// Calls 1 to 3 give blanks, 4 to 60 the first code, later ones the second.
        /// </summary>
        protected override (byte[] Pixels, int Width, int Height)? Take() =>
            (++taken > 60 ? next : taken > 3 ? code : new byte[code.Length], 256, 256);
    }
}
