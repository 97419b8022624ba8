/*
 * Fills the world's Clipboard and SystemServices with delegates that call SDL, so that other code
 * needs no SDL types. Most are single calls; the file dialog is asynchronous. Ask hands SDL a
 * pinned-down Dialog and returns its task, and Answered later frees the native memory and
 * completes that task.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Kelto.Engine;

/// <summary>Connects clipboard, file dialog, cameras and addresses with the system.</summary>
internal static unsafe class WindowServices
{
    public static void Offer(World world, SDL_Window* window)
    {
        Clipboard clipboard = world.Single<Clipboard>();
        clipboard.Read = () => SDL_GetClipboardText() ?? "";
        clipboard.Write = text => SDL_SetClipboardText(text);
        SystemServices services = world.Single<SystemServices>();
        services.OpenAddress = address => SDL_OpenURL(address);
        services.CameraNames = () => SystemCamera.AllNames;
        services.OpenCamera = SystemCamera.Find;
        nint handle = (nint)window;
        services.FillScreen = isWhole => SDL_SetWindowFullscreen((SDL_Window*)handle, isWhole);
        // A failure goes through world.Posts because SDL may answer on another thread.
        // DialogFailed is read only when the post runs, so a handler set in the meantime still
        // counts.
        services.AskForFiles = question => Ask(handle, question, () => world.Posts.Add(() => services.DialogFailed?.Invoke()));
    }

    private static Task<string[]> Ask(nint window, FileQuestion question, Action failed)
    {
        var dialog = new Dialog(question, failed);
        // SDL gets only a number for the dialog; this handle keeps the object from being collected
        // until Answered frees it.
        GCHandle self = GCHandle.Alloc(dialog);
        SDL_ShowOpenFileDialog(
            &Answered, GCHandle.ToIntPtr(self), (SDL_Window*)window, dialog.Filters, question.Filters.Length, dialog.Folder, question.Several);
        return dialog.Answer.Task;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Answered(nint self, byte** files, int filter)
    {
        GCHandle handle = GCHandle.FromIntPtr(self);
        var dialog = (Dialog)handle.Target!;
        handle.Free();
        var chosen = new List<string>();
        // The paths belong to SDL and are copied before the callback returns. The list ends with a
        // null pointer.
        for (byte** next = files; next != null && *next != null; next++)
        {
            chosen.Add(Marshal.PtrToStringUTF8((nint)(*next))!);
        }

        dialog.Free();
        if (files == null) // unlike a cancelled dialog, which answers with an empty list
        {
            dialog.Failed();
        }

        // Failure and cancelling both complete the task with an empty array, so nobody awaits
        // forever; only a failure also calls Failed.
        dialog.Answer.SetResult([.. chosen]);
    }

    /// <summary>A question with its texts in memory that stays where it is until the answer comes.</summary>
    private sealed class Dialog
    {
        private readonly List<nint> texts = [];

        public Dialog(FileQuestion question, Action failed)
        {
            Failed = failed;
            Folder = question.Folder.Length > 0 ? Text(question.Folder) : null;
            // One zeroed entry more than there are filters, so the block is never of size zero.
            Filters = (SDL_DialogFileFilter*)NativeMemory.AllocZeroed((nuint)(question.Filters.Length + 1), (nuint)sizeof(SDL_DialogFileFilter));
            for (int i = 0; i < question.Filters.Length; i++)
            {
                Filters[i].name = Text(question.Filters[i].Name);
                Filters[i].pattern = Text(question.Filters[i].Endings);
            }
        }

        public Action Failed { get; }

        public byte* Folder { get; }

        public SDL_DialogFileFilter* Filters { get; }

        /// <summary>
        /// Whoever awaits the answer doesn't continue inside SDL's callback.
        /// </summary>
        public TaskCompletionSource<string[]> Answer { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public void Free()
        {
            texts.ForEach(text => NativeMemory.Free((void*)text));
            NativeMemory.Free(Filters);
        }

        /// <summary>
        /// Copies the text as UTF-8 with a closing zero ("ab" takes 3 bytes) and notes it in texts
        /// for Free.
        /// </summary>
        private byte* Text(string text)
        {
            byte[] bytes = Encoding.UTF8.GetBytes(text + "\0");
            byte* copy = (byte*)NativeMemory.Alloc((nuint)bytes.Length);
            bytes.CopyTo(new Span<byte>(copy, bytes.Length));
            texts.Add((nint)copy);
            return copy;
        }
    }
}
