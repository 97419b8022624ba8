/*
 * Streams a response body into an unfinished file and moves it over the target once it is complete
 * and accepted. Run owns that file, Fill repeats the copying after a break, and AskForRest
 * requests the bytes from the file's current length onwards. The file's length and the request's
 * BytesReceived must stay in step, since one sets the offset and the other decides whether the
 * answer is complete.
 */
using System.Net;
using System.Net.Http.Headers;

namespace Kelto.Engine;

/// <summary>
/// Writes an answer to a file, which appears only when it is whole. Where the connection breaks, the rest is asked for
/// and the transfer goes on; only when the server can't tell that it is still the same file does it fail.
/// </summary>
internal sealed class FileTransfer(WebRequest request, Func<Action<HttpRequestHeaders>, Task<HttpResponseMessage>> ask)
{
    private static readonly double[] waitSeconds = [0.2, 1, 3];

    public async Task Run(HttpResponseMessage answer, CancellationToken stop)
    {
        string target = Path.GetFullPath(request.SaveTo!);
        string part = UnfinishedFile.For(target);
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        try
        {
            await using (FileStream file = File.Create(part))
            {
                await Fill(file, answer, stop).ConfigureAwait(false);
                // Content must be on disk and the file closed before the move gives it the final
                // name.
                file.Flush(flushToDisk: true);
            }

            // No check counts as accepted. A refusal is thrown outside Fill, so it isn't retried
            // and the old target stays.
            if (request.Accepts?.Invoke(part) == false)
            {
                throw new HttpRequestException("The answer is another file than the one that was asked for.");
            }

            File.Move(part, target, overwrite: true);
        }
        finally
        {
            File.Delete(part);
        }
    }

    /// <summary>
    /// A weak tag doesn't promise identical bytes, so it can't vouch for joining two pieces.
    /// </summary>
    private static RangeConditionHeaderValue? VersionOf(HttpResponseMessage answer) => answer switch
    {
        { Headers.ETag: { IsWeak: false } tag } => new RangeConditionHeaderValue(tag),
        { Content.Headers.LastModified: { } time } => new RangeConditionHeaderValue(time),
        _ => null,
    };

    private async Task Fill(FileStream file, HttpResponseMessage answer, CancellationToken stop)
    {
        long length = answer.Content.Headers.ContentLength ?? 0;
        // Without a known length or a version the first break ends the transfer.
        RangeConditionHeaderValue? version = length > 0 ? VersionOf(answer) : null;
        int failures = 0;
        while (true)
        {
            long before = file.Length;
            try
            {
                if (failures > 0)
                {
                    answer = await AskForRest(file, version!).ConfigureAwait(false);
                }

                using (answer)
                {
                    await WebDoor.Copy(request, answer, file, length, stop).ConfigureAwait(false);
                }

                return;
            }
            catch (Exception broken) when (broken is IOException or HttpRequestException && version is not null && !SafeFile.IsDiskFull(broken))
            {
                // An attempt that made the file longer resets the count to 1; otherwise the waits
                // are 0.2, 1 and 3 seconds, and a fourth failure in a row is rethrown.
                failures = file.Length > before ? 1 : failures + 1;
                if (failures > waitSeconds.Length)
                {
                    throw;
                }
            }

            await Task.Delay(TimeSpan.FromSeconds(waitSeconds[failures - 1]), stop).ConfigureAwait(false);
        }
    }

    private async Task<HttpResponseMessage> AskForRest(FileStream file, RangeConditionHeaderValue version)
    {
        HttpResponseMessage rest = await ask(headers =>
        {
            headers.Range = new RangeHeaderValue(file.Length, null);
            headers.IfRange = version;
        }).ConfigureAwait(false);
        // An error status throws here and counts as another failure in Fill; SetLength also takes
        // the write position back to the start.
        if (rest.StatusCode != HttpStatusCode.PartialContent)
        {
            rest.EnsureSuccessStatusCode();
            file.SetLength(0); // the server sends all of it again
            request.BytesReceived = 0;
        }

        return rest;
    }
}
