namespace Kelto.Module;

/// <summary>The muscles in columns, from which one filters the exercises.</summary>
public sealed class MuslceChooseMenuFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseProgressiveListFunction(scene, fid, defaultEventActive)
{
    public override void UiInstance(bool isHorizontal)
    {
        (objName, PageName) = ("TitleList", "Chapter"); // the columns as a whole page, not over a model
        base.UiInstance(isHorizontal);
        UiManager.StandAsColumn(_currentGcomponent!);
        SarnMenuDefined.Instance.GetkfLayerData(muscles =>
        {
            if (_currentGcomponent!.TargetPanel.IsDisposed)
            {
                return;
            }

            IsNavContent = false;
            InitializePanelList(new ProgressiveListData
            {
                PanelTitle = "选择肌肉", ProgressiveListItem = new ProgressiveListItem { Children = muscles },
            });
        });
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd is SceneMessageCMD.Open or SceneMessageCMD.CloseModelDetialPanel)
        {
            UiDisplay(true);
        }
    }

    /// <summary>The back key closes the columns first.</summary>
    public override void UiDisplay(bool visible)
    {
        base.UiDisplay(visible);
        if (visible)
        {
            Scene.TakeBackKey(nameof(MuslceChooseMenuFunction), ClosePanel);
        }
        else
        {
            Scene.FreeBackKey(nameof(MuslceChooseMenuFunction));
        }
    }

    /// <summary>Nothing happens when a group was opened after the muscle was chosen.</summary>
    public override void SelectConfirm()
    {
        if (data is not StudyTreeNode muscle)
        {
            HttpTool.ToastMsg("请先选择肌肉");
        }
        else if (IsSend)
        {
            base.SelectConfirm();
            SendMessageInScene(FunctionID.SarnModelMenuFunction, SceneMessageCMD.OpenModelDetialPanel, muscle);
        }
    }
}
