/*
 * Turns the data of one slide into a tree of scene objects and returns its SlidePage. Each block
 * makes an object, fills the fields of its controller and only then calls page.Add, because Add
 * runs InitCompent at once. Backgrounds, pictures, videos and sounds hang below the page's holder,
 * while sound bars and questions hang on the panel and are tied to the page through page.Own.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>Builds the object of a page, with a controller for each of its elements.</summary>
internal sealed class PPTResourcePool(PptPlayer panel, SceneObject slides)
{
    /// <summary>
    /// Questions of another style get no object and no controller.
    /// </summary>
    private const string PlayedStyle = "default";

    public SlidePage Build(Slide slide)
    {
        var holder = new SceneObject("Slide_" + slide.pageNum, slides);
        holder.Add<CanvasBox>().TakesTouches = false; // white paper
        holder.Add<CanvasClip>();
        SlidePage page = holder.Add<SlidePage>();
        page.Slide = slide;
        AddBackgrounds(page);
        foreach (ImageElement element in slide.ies)
        {
            SceneObject thing = panel.Make("Image", holder, "image_" + element.id);
            // Both fields must be set before page.Add below, whose InitCompent may already need
            // them.
            ImageController image = thing.Add<ImageController>();
            (image.ie, image.img) = (element, thing.Get<CanvasImage>()!);
            image.img.TakesTouches = false;
            page.Add(image);
        }

        foreach (VideoElement element in slide.videos)
        {
            VideoController video = panel.Make("Video", holder, "video_" + element.id).Add<VideoController>();
            video.ve = element;
            page.Add(video);
        }

        foreach (AudioElement element in slide.audios)
        {
            AudioController audio = new SceneObject("Audio_" + element.id, holder).Add<AudioController>();
            audio.currentAe = element;
            // The bar isn't a child of the holder, so removing the page wouldn't remove it; Own
            // lists it for the page's Destroyed.
            audio.audioSlider = page.Own(panel.Make("AudioSlider", panel.Bars, "AudioSlider_" + element.id)).Add<PPTAudioSlider>();
            page.Add(audio);
        }

        foreach (VqaElement element in slide.vqas.Where(element => element.style == PlayedStyle))
        {
            VqaController question = page.Own(panel.Make("Vqa", panel.VqaTopCanvas, "Vqa_" + element.id)).Add<VqaController>();
            question.currentVqa = element;
            page.Add(question);
        }

        // Fit calls InitRect on the elements added so far, so it has to follow the last Add.
        page.Fit();
        return page;
    }

    private static void AddBackgrounds(SlidePage page)
    {
        // All backgrounds of the page share this one surface, each with a controller of its own.
        CanvasImage surface = new SceneObject("BackGround", page.Object).Add<CanvasImage>();
        surface.Rect.Fill();
        surface.TakesTouches = false;
        foreach (BackGroundElement element in page.Slide.bgs)
        {
            BgController background = new SceneObject("bg_" + element.id, page.Object).Add<BgController>();
            (background.currentBge, background.background) = (element, surface);
            page.Add(background);
        }
    }
}
