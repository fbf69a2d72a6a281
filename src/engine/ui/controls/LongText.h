#pragma once

#include "engine/ui/controls/RecyclingList.h"

namespace Quenlo::Engine {

/// A text of any length, to scroll through. Each paragraph is a row of the list, so only those in view are drawn.
class LongText final : public RecyclingList, public IListDataSource {
    QN_TYPE(LongText, RecyclingList);

    /// Blank lines part the paragraphs. It is shown from its start.
    void SetText(std::string_view text);

    int GetNumberOfCells() override { return static_cast<int>(paragraphs.size()); }
    float GetCellViewSize(int dataIndex) override;
    Ref<ListCell> GetCellView(RecyclingList& list, int dataIndex) override;

    static void Describe(FieldTable<LongText>& table);

protected:
    void WhenCreated() override { SetText(initialText); }

private:
    std::string initialText;
    std::vector<std::string> paragraphs;
    /// Has a `UiText`, and is as wide as the list.
    Ref<ListCell> paragraphTemplate;
};

} // namespace Quenlo::Engine
