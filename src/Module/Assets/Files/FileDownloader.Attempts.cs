/*
 * Carries one job from its first try to its end. Run repeats Attempt until it succeeds, a stop
 * comes or the failures run out; Attempt asks the cache first when there is one, and Fetch streams
 * what is missing through a StreamCopyWorker. Attempt leaves localFileName and isFallback behind
 * for Run, which uses them after a failure to decide whether the partial file stays. Run raises
 * attemptNumber and Report sets it back when bytes arrive.
 */
namespace Kelto.Module;

public sealed partial class FileDownloader
{
    private string localFileName = "";
    /// <summary>
    /// True while the current try can't be resumed, because there is no cache or the server told no
    /// length; the partial file then goes after a failure.
    /// </summary>
    private bool isFallback;

    private async Task Run(Job job, CancellationToken token)
    {
        while (true)
        {
            try
            {
                await Attempt(job, token).ConfigureAwait(false);
                return;
            }
            catch (Exception) when (token.IsCancellationRequested)
            {
                // A stop removes even a partial file that a mere failure would keep for the cache.
                DeleteDownloadedFile();
                End(CompletedState.Canceled, job, localFileName, null);
                return;
            }
            catch (Exception error) when (error is IOException or HttpRequestException or UnauthorizedAccessException
                or OperationCanceledException or NotSupportedException or InvalidOperationException)
            {
                if (isFallback)
                {
                    DeleteDownloadedFile();
                }

                job = Redirect(job, error);
                // With MaxAttempts at 10, ten failures in a row are retried and the eleventh ends
                // the job; after progress the count goes on from 1.
                if (++attemptNumber > MaxAttempts)
                {
                    End(CompletedState.Failed, job, null, error);
                    return;
                }

                await Task.Delay(DelayBetweenAttempts, token)
                    .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing); // the next try notices a stop
            }
        }
    }

    private Job Redirect(Job job, Exception error)
    {
        bool isNameUnknown = error is HttpRequestException { HttpRequestError: HttpRequestError.NameResolutionError };
        return isNameUnknown && attemptNumber == 1 && DnsFallbackResolver?.Resolve(job.Source) is { } other
            ? job with { Source = other }
            : job;
    }

    private async Task Attempt(Job job, CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        using var client = new DownloadWebClient(cookies);
        string folder = Path.GetDirectoryName(Path.GetFullPath(job.Destination))!;
        Directory.CreateDirectory(folder);
        localFileName = job.UseFileNameFromServer ? Path.Combine(folder, $"{Guid.NewGuid()}.tmp") : job.Destination;
        isFallback = true;
        if (UseCaching && await client.ReadHeaders(job.Source, token).ConfigureAwait(false) is { } headers
            && headers.GetContentLength() is > 0 and var length)
        {
            isFallback = false;
            if (TakeFromCache(job, headers, length) is { } whole)
            {
                Report(length, length);
                End(CompletedState.Succeeded, job, whole, null, wasCached: true);
                return;
            }
        }
        else
        {
            DeleteDownloadedFile();
        }

        await Fetch(client, job, token).ConfigureAwait(false);
        string finished = job.UseFileNameFromServer
            ? ApplyNewFileName(localFileName, client.GetOriginalFileNameFromDownload())
            : localFileName;
        // A later DeleteDownloadedFile must find the file under its new name.
        localFileName = finished;
        downloadCache?.Add(job.Source, finished, null);
        End(CompletedState.Succeeded, job, finished, null);
    }

    /// <summary>Gives a file that is whole already; else puts what there is of it where the download goes on.</summary>
    private string? TakeFromCache(Job job, IReadOnlyDictionary<string, string> headers, long length)
    {
        string? cached = downloadCache!.Get(job.Source, headers);
        if (cached is null)
        {
            DeleteDownloadedFile();
            downloadCache.Add(job.Source, localFileName, headers);
            return null;
        }

        // The size stays 0 when the file can't be read, so a vanished cache file fails the move
        // below and its entry is dropped.
        FileHelpers.TryGetFileSize(cached, out long size);
        if (size == length)
        {
            return cached;
        }

        if (size > length || !FileHelpers.ReplaceFile(cached, localFileName))
        {
            downloadCache.Invalidate(job.Source);
            DeleteDownloadedFile();
        }

        downloadCache.Add(job.Source, localFileName, headers);
        return null;
    }

    private async Task Fetch(DownloadWebClient client, Job job, CancellationToken token)
    {
        FileHelpers.TryGetFileSize(localFileName, out long known);
        Stream source = await client.OpenReadAsync(job.Source, known, token).ConfigureAwait(false);
        // A server may ignore the range and send the whole file; only a 206 may be appended, else
        // the old bytes are overwritten from the start.
        bool goesOn = client.IsPartialResponse;
        // A partial answer counts only what is left: 400 known bytes and a length of 600 give
        // 1000.
        long total = client.ContentLength < 0 ? 0 : client.ContentLength + (goesOn ? known : 0);
        FileStream target = new(localFileName, goesOn ? FileMode.Append : FileMode.Create, FileAccess.Write, FileShare.None);
        var end = new TaskCompletionSource<StreamCopyCompleteEventArgs>(TaskCreationOptions.RunContinuationsAsynchronously);
        using var worker = new StreamCopyWorker();
        worker.ProgressChanged += (_, progress) => Report(progress.BytesReceived, total);
        worker.Completed += (_, ended) => end.TrySetResult(ended);
        worker.CopyAsync(new PatientStream(source, SourceStreamReadTimeout), target, total);
        // Registered after CopyAsync, as the worker ignores a Cancel before it has started; a
        // token already cancelled calls it at once.
        await using (token.Register(worker.Cancel))
        {
            StreamCopyCompleteEventArgs ended = await end.Task.ConfigureAwait(false);
            // A stop wins even over a copy that has just succeeded.
            token.ThrowIfCancellationRequested();
            if (ended.CompleteState != CompletedState.Succeeded)
            {
                throw ended.Exception ?? new IOException("The download stopped.");
            }
        }
    }
}
