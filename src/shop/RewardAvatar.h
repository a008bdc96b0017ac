#pragma once
#include "engine/Component.h"
#include "shop/Product.h"

// Shows what a purchase brings, a line for each kind. A template has a child with a text for every kind that it can show.
class RewardAvatar final : public Component {
public:
    void Show(const ProductVO& product);                       // everything, with the loyalty points
    void ShowExtras(const ProductVO& product, double loyalty); // everything but coins and chips
    Object* GetObj(ProductVO::Item::TypeEnum type) const;      // null if the template doesn't show this kind

private:
    void Clear();
    void SetRewardValue(const ProductVO::Item& item);
    void SetValue(ProductVO::Item::TypeEnum type, const char* icon, const std::string& text);
    int m_WheelCount = 0;
};
